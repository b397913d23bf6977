import { observer } from "mobx-react-lite";
import { useEffect, useState } from "react";
import { View } from "react-native";
import { Form, useSchemaForm } from "@/components/form";
import { useSchema } from "@/components/form/useSchema";
import { CollapsableHeaderView, CollapsedNavHeader, FormstateText, Screen } from "@/components/legacy";
import { Button } from "@/components/ui";
import { NAVIGATION, PLATFORMS } from "@/constants";
import type { ScreenProps } from "@/navigation/routes";
import { getErrorMessage } from "@/services/api/ApiError";
import { useRecaptcha } from "@/services/recaptcha";
import { useRootStore } from "@/stores/RootStoreContext";
import { closeRoutes } from "./closeRoutes";
import { ErrorText, FlowHeading, FlowText } from "./flowTexts";
import { SubmitButton } from "./SubmitButton";

/** Asks a member for the mobile number that their profile lacks. Whoever won't give one is signed out. */
export const AccountUpdateDetails = observer(function AccountUpdateDetails({
  navigation,
  route,
}: ScreenProps<"AccountUpdateDetails">) {
  const { AuthStore, MemberStore } = useRootStore();
  const [isSignedOut, setIsSignedOut] = useState(false);
  // Saved here, or there all along in a profile that comes late.
  const hasMobile = !!MemberStore.profile?.mobile;

  useEffect(() => {
    if (!hasMobile) return;
    closeRoutes(navigation, NAVIGATION.ACCOUNT_UPDATE_DETAILS);
    navigation.navigate(NAVIGATION.PUSH_NOTIFICATION_MODAL, route.params);
  }, [hasMobile, navigation, route.params]);

  const close = () => closeRoutes(navigation, NAVIGATION.ACCOUNT_UPDATE_DETAILS);
  const signOut = () => AuthStore.signOut().then(() => setIsSignedOut(true));

  return (
    <Screen>
      <CollapsableHeaderView
        collapsedHeader={<CollapsedNavHeader showDivider={false} title="Update account" />}
        isForm
        isFullHeight
        onBackPress={isSignedOut ? close : signOut}
      >
        <View className="container gap-4 py-6">
          {isSignedOut ? (
            <SignedOut onContinue={close} />
          ) : (
            <MobileForm givenName={MemberStore.profile?.givenName} />
          )}
        </View>
      </CollapsableHeaderView>
    </Screen>
  );
});

function MobileForm({ givenName }: { givenName?: string }) {
  const { MemberStore } = useRootStore();
  const { executeRecaptcha } = useRecaptcha();
  // No error of the form: the same number can be sent again at once.
  const [failure, setFailure] = useState("");

  const form = useSchemaForm({
    schema: useSchema("updateDetails"),
    initialValues: { mobile: "" },
    async onSubmit({ mobile }) {
      try {
        const token = await executeRecaptcha("update_profile");
        const { error } = await MemberStore.updateProfileMember({ mobile, token }, true, PLATFORMS.ANDROID);
        if (error) setFailure(error);
      } catch (error) {
        setFailure(getErrorMessage(error));
      }
    },
  });

  return (
    <Form form={form}>
      <FlowHeading>{givenName ? `Sorry to interrupt ${givenName}!` : "Sorry to interrupt!"}</FlowHeading>
      <FlowText>
        We’re missing some required details from your profile, can you please update the below fields.
      </FlowText>
      <FormstateText containerClassName="mb-2" label="Mobile Number" name="mobile" type="phone" />
      <SubmitButton busyText="Updating...">Update Profile</SubmitButton>
      <ErrorText>{failure}</ErrorText>
    </Form>
  );
}

function SignedOut({ onContinue }: { onContinue: () => void }) {
  return (
    <>
      <FlowHeading>You’re signed out</FlowHeading>
      <FlowText>Sign in again whenever you’re ready to add your mobile number.</FlowText>
      <Button fullWidth onPress={onContinue}>
        Continue
      </Button>
    </>
  );
}
