import { PlaceholderScreen } from "../PlaceholderScreen";

export function Profile() {
  return (
    <PlaceholderScreen
      leadsTo={[
        "ProfileEditFirstName",
        "ProfileEditLastName",
        "ProfileEditEmail",
        "ProfileEditMobile",
        "ProfileEditPostcode",
        "DeleteAccountSheet",
      ]}
    />
  );
}
