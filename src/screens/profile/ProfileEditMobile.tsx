/*
 * Sets the shared edit screen up for the mobile number, with the phone input type and a schema
 * that comes from a hook, not a fixed one.
 */
import { useSchema } from "@/components/form/useSchema";
import { INPUT_TYPE } from "@/constants";
import type { ScreenProps } from "@/navigation/routes";
import { ProfileItem } from "./ProfileItem";

export function ProfileEditMobile({ route }: ScreenProps<"ProfileEditMobile">) {
  return (
    <ProfileItem
      fieldName="mobile"
      label="Mobile"
      placeholder="Enter mobile"
      schema={useSchema("profileEditMobile")}
      screenTitle="Enter mobile"
      type={INPUT_TYPE.PHONE}
      value={route.params?.value}
    />
  );
}
