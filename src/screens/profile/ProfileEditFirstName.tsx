/*
 * Sets the shared edit screen up for the first name, saved as `givenName`, with words capitalised
 * and the starting value taken from the route.
 */
import type { ScreenProps } from "@/navigation/routes";
import { schemas } from "@/schemas/schemas";
import { ProfileItem } from "./ProfileItem";

export function ProfileEditFirstName({ route }: ScreenProps<"ProfileEditFirstName">) {
  return (
    <ProfileItem
      fieldName="givenName"
      label="First name"
      placeholder="Enter first name"
      schema={schemas.profileEditGivenName}
      screenTitle="Enter first name"
      autoCapitalize="words"
      value={route.params?.value}
    />
  );
}
