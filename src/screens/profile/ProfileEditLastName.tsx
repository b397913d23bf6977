/*
 * Sets the shared edit screen up for the last name, saved as `familyName`, with words capitalised
 * and the starting value taken from the route.
 */
import type { ScreenProps } from "@/navigation/routes";
import { schemas } from "@/schemas/schemas";
import { ProfileItem } from "./ProfileItem";

export function ProfileEditLastName({ route }: ScreenProps<"ProfileEditLastName">) {
  return (
    <ProfileItem
      fieldName="familyName"
      label="Last name"
      placeholder="Enter last name"
      schema={schemas.profileEditFamilyName}
      screenTitle="Enter last name"
      autoCapitalize="words"
      value={route.params?.value}
    />
  );
}
