/*
 * Sets the shared edit screen up for the postcode, with the number input type and a schema that
 * comes from a hook, not a fixed one.
 */
import { useSchema } from "@/components/form/useSchema";
import { INPUT_TYPE } from "@/constants";
import type { ScreenProps } from "@/navigation/routes";
import { ProfileItem } from "./ProfileItem";

export function ProfileEditPostcode({ route }: ScreenProps<"ProfileEditPostcode">) {
  return (
    <ProfileItem
      fieldName="postcode"
      label="Postcode"
      placeholder="Enter postcode"
      schema={useSchema("profileEditPostcode")}
      screenTitle="Enter postcode"
      type={INPUT_TYPE.NUMBER}
      value={route.params?.value}
    />
  );
}
