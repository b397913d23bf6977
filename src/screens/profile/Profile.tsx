/*
 * Shows a member's details as a list of rows, and a sign-in view while there is no profile. Text
 * rows push an edit screen with the current value as its parameter, while gender, birthday and
 * state are picked and saved from the row itself. Rows hold no dialog: they hand their alerts up
 * to the screen, which keeps them in one queue and shows the first. The store holds the profile,
 * and the rows follow it.
 */
import { observer } from "mobx-react-lite";
import { useEffect, useState } from "react";
import { View } from "react-native";
import { AlertModal, Screen } from "@/components/legacy";
import { SignInInstead } from "@/components/loyalty/SignInInstead";
import { MoreNavigationScreenLayout, Pressable, Text } from "@/components/ui";
import { AUSTRALIAN_STATES, GENDERS, NAVIGATION, SHEET_ROUTES } from "@/constants";
import type { ScreenProps } from "@/navigation/routes";
import { useMarket } from "@/services/market";
import { useFeature } from "@/stores/flags/useFeature";
import type { Profile as MemberProfile } from "@/stores/member/Profile";
import { useRootStore } from "@/stores/RootStoreContext";
import { enteredOnceAlert, type ProfileAlert } from "./ProfileAlert";
import type { ProfileEditRoute } from "./ProfileItem";
import { ProfileSelectDateFormItem } from "./ProfileSelectDateFormItem";
import { ProfileSelectFormItem } from "./ProfileSelectFormItem";
import { ProfileTextFormItem } from "./ProfileTextFormItem";

const CONTENT_SPACING = { paddingHorizontal: 0, paddingTop: 8 };

/** The member's details. Texts are changed on screens of their own, the others in place. */
export const Profile = observer(function Profile({ navigation }: ScreenProps<"Profile">) {
  const { MemberStore } = useRootStore();
  const { isSignedIn, profile } = MemberStore;
  const canDelete = useFeature("account-deletion");
  // The alerts take turns: a failed save must not push the question about the birthday aside.
  const [alerts, setAlerts] = useState<ProfileAlert[]>([]);
  const [alert] = alerts;

  // Runs on mount and again when the sign-in state changes, so a member who signs in while the
  // screen is open gets the profile loaded too.
  useEffect(() => {
    if (isSignedIn) MemberStore.loadProfile();
  }, [MemberStore, isSignedIn]);

  // A title stands in the queue once. With A and B waiting, a new A drops the old one and goes
  // behind B, so a save that keeps failing can't pile up dialogs.
  function showAlert(next: ProfileAlert): void {
    setAlerts((waiting) => [...waiting.filter(({ title }) => title !== next.title), next]);
  }

  // Takes the place of the alert's own `onButtonPress` in the dialog, as it is passed after the
  // spread. It filters by identity, so a newer alert with the same title stays, and it asks for
  // the removal before it runs the alert's callback.
  function closeAlert(): void {
    setAlerts((waiting) => waiting.filter((other) => other !== alert));
    alert?.onButtonPress?.();
  }

  function edit(route: ProfileEditRoute, value: string | null): void {
    navigation.push(route, { value: value ?? "" });
  }

  // Has to come after the hooks above: React needs the same hooks in the same order on each
  // render, with or without a profile.
  if (!profile) return <SignInInstead />;
  return (
    <Screen edges={["left", "right"]} statusBarBackgroundColour="transparent">
      <MoreNavigationScreenLayout
        contentContainerStyle={CONTENT_SPACING}
        onBack={navigation.goBack}
        testID="profile-screen"
        title="Profile"
      >
        <Rows onEdit={edit} profile={profile} setAlertContent={showAlert} />
        {!!canDelete && <DeleteLink onPress={() => navigation.navigate(SHEET_ROUTES.DELETE_ACCOUNT)} />}
      </MoreNavigationScreenLayout>
      {alert && <AlertModal {...alert} onButtonPress={closeAlert} show />}
    </Screen>
  );
});

type RowsProps = {
  profile: MemberProfile;
  onEdit: (route: ProfileEditRoute, value: string | null) => void;
  setAlertContent: (alert: ProfileAlert) => void;
};

/**
 * An observer of its own, because MobX tracks only what is read in a component's own render, and
 * the fields are read here.
 */
const Rows = observer(function Rows({ profile, onEdit, setAlertContent }: RowsProps) {
  const market = useMarket();
  // A flag locks a detail only once it has a value. With the flag on, an empty first name can
  // still be entered, and a stored one answers a press with the alert.
  const locksFirstName = useFeature("disable-change-of-first-name");
  const locksMobile = useFeature("disable-change-of-mobile");
  const editable = (route: ProfileEditRoute, value: string | null) => ({
    value,
    onPress: () => onEdit(route, value),
  });

  return (
    <>
      <ProfileTextFormItem label="Member number" value={profile.memberNumber} />
      <ProfileTextFormItem
        {...editable(NAVIGATION.PROFILE_EDIT_FIRST_NAME, profile.givenName)}
        label="First name"
        onReadOnlyPress={() => setAlertContent(enteredOnceAlert("first name"))}
        readOnly={!!locksFirstName && !!profile.givenName}
      />
      <ProfileTextFormItem
        {...editable(NAVIGATION.PROFILE_EDIT_LAST_NAME, profile.familyName)}
        label="Last name"
      />
      <ProfileTextFormItem {...editable(NAVIGATION.PROFILE_EDIT_EMAIL, profile.email)} label="Email" />
      <ProfileTextFormItem
        {...editable(NAVIGATION.PROFILE_EDIT_MOBILE, profile.mobile)}
        label="Mobile"
        onReadOnlyPress={() => setAlertContent(enteredOnceAlert("mobile number"))}
        readOnly={!!locksMobile && !!profile.mobile}
      />
      <ProfileSelectFormItem
        fieldName="gender"
        items={GENDERS}
        label="Gender"
        placeholder="Select one"
        setAlertContent={setAlertContent}
        value={profile.gender}
      />
      <ProfileSelectDateFormItem
        fieldName="dob"
        label="Birthday"
        readOnly={!!profile.dob}
        setAlertContent={setAlertContent}
        value={profile.dob}
      />
      {market === "au" && (
        <ProfileSelectFormItem
          fieldName="state"
          items={AUSTRALIAN_STATES}
          label="State"
          placeholder="Select one"
          setAlertContent={setAlertContent}
          value={profile.state}
        />
      )}
      <ProfileTextFormItem
        {...editable(NAVIGATION.PROFILE_EDIT_POSTCODE, profile.postcode)}
        label="Postcode"
        placeholder="Enter postcode"
      />
    </>
  );
});

/**
 * It knows neither the flag nor the route: the screen decides whether it is there and what a press
 * opens.
 */
function DeleteLink({ onPress }: { onPress: () => void }) {
  return (
    <View className="gap-2 px-5 pt-8">
      <Text accessibilityRole="header" className="text-lg font-semibold leading-tight-1.2">
        Delete account
      </Text>
      {/* The whole sentence takes the press: a browser's keyboard can't press a link inside a text. */}
      <Pressable accessibilityRole="button" onPress={onPress}>
        <Text className="text-base leading-relaxed-1.5">
          If you want to delete your account permanently, <Text className="underline">click here</Text>.
        </Text>
      </Pressable>
    </View>
  );
}
