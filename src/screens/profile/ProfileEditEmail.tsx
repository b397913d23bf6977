/*
 * Sets the shared edit screen up for the email: the field to save, a fixed schema, the email input
 * type and the value from the route.
 */
import { INPUT_TYPE } from "@/constants";
import type { ScreenProps } from "@/navigation/routes";
import { schemas } from "@/schemas/schemas";
import { ProfileItem } from "./ProfileItem";

export function ProfileEditEmail({ route }: ScreenProps<"ProfileEditEmail">) {
  return (
    <ProfileItem
      fieldName="email"
      label="Email"
      placeholder="Enter email"
      schema={schemas.profileEditEmail}
      screenTitle="Enter email"
      type={INPUT_TYPE.EMAIL}
      value={route.params?.value}
    />
  );
}
