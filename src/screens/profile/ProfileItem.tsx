/*
 * Edits one text of the profile in a form of its own: the caller names the field, its schema and
 * its starting value, and the rest is shared. Apply submits the form, which runs `save`: a
 * reCAPTCHA token is fetched, the value goes to the member store with it, and success leads back
 * to the previous screen. A failure goes to the notice, along with a callback that puts the reason
 * in the form. The button reads the form's state through context, so it has to stay inside `Form`.
 */
import { useNavigation } from "@react-navigation/native";
import { observer } from "mobx-react-lite";
import { useFormState } from "react-hook-form";
import { Keyboard, type TextInputProps, View } from "react-native";
import { object, type Schema } from "yup";
import { useFailureNotice } from "@/components/alerts/useFailureNotice";
import { Form, useSchemaForm, useSubmitState } from "@/components/form";
import { FormAlert } from "@/components/form/FormAlert";
import { useMemberRecaptcha } from "@/components/form/useMemberRecaptcha";
import { FormstateText, Screen } from "@/components/legacy";
import type { TextInputType } from "@/components/legacy/keyboards";
import { Button, FloatingFooter, MoreNavigationScreenLayout } from "@/components/ui";
import { INPUT_TYPE, PLATFORMS } from "@/constants";
import { GoBack } from "@/navigation/GoBack";
import type { RouteName } from "@/navigation/routes";
import { getErrorMessage } from "@/services/api/ApiError";
import { useRootStore } from "@/stores/RootStoreContext";

/**
 * Only the route names that begin with "ProfileEdit", so a row can't push another kind of screen
 * by mistake.
 */
export type ProfileEditRoute = Extract<RouteName, `ProfileEdit${string}`>;

type ProfileItemProps = {
  fieldName: "email" | "givenName" | "familyName" | "mobile" | "postcode";
  screenTitle: string;
  label: string;
  placeholder: string;
  /** Where the field starts. */
  value?: string | null;
  /**
   * Without one the form checks against an empty object schema, which has no rule for the field.
   */
  schema?: Schema<object>;
  type?: TextInputType;
  autoCapitalize?: TextInputProps["autoCapitalize"];
};

/** The screen on which one text of the profile is changed. */
export const ProfileItem = observer(function ProfileItem({
  fieldName,
  screenTitle,
  value,
  schema = object(),
  type = INPUT_TYPE.TEXT,
  autoCapitalize = "none",
  label,
  placeholder,
}: ProfileItemProps) {
  const navigation = useNavigation();
  const { MemberStore } = useRootStore();
  const { executeRecaptcha } = useMemberRecaptcha();
  const tellFailure = useFailureNotice();
  // The key is computed, so the form's single value already bears the name under which it is
  // passed to the store.
  const form = useSchemaForm({ schema, initialValues: { [fieldName]: value ?? "" }, onSubmit: save });

  async function save(values: Record<string, string>): Promise<void> {
    const fail = (reason: string, canRetry: boolean) =>
      tellFailure({ title: `We couldn't save your ${label.toLowerCase()}.`, body: reason }, () =>
        form.setFormError(reason, { canRetry }),
      );
    try {
      const token = await executeRecaptcha("update_profile");
      const { error, isRefused } = await MemberStore.updateProfileMember(
        { ...values, token },
        true,
        PLATFORMS.ANDROID,
      );
      // `canRetry` is false only for an answer marked as refused. Other errors, thrown ones
      // included, pass true.
      if (error) fail(error, !isRefused);
      else navigation.goBack();
    } catch (error) {
      fail(getErrorMessage(error), true);
    }
  }

  // Covers a member who is signed out while the screen is open. It stands after the hooks, whose
  // order must not change.
  if (!MemberStore.isSignedIn) return <GoBack />;
  return (
    <Screen edges={["left", "right"]} statusBarBackgroundColour="transparent">
      <Form form={form}>
        <MoreNavigationScreenLayout
          onBack={navigation.goBack}
          testID="profile-edit-screen"
          title={screenTitle}
        >
          <View className="gap-4">
            <FormstateText
              autoCapitalize={autoCapitalize}
              label={label}
              name={fieldName}
              placeholder={placeholder}
              type={type}
            />
            <FormAlert />
          </View>
        </MoreNavigationScreenLayout>
        <FloatingFooter>
          <ApplyButton fieldName={fieldName} />
        </FloatingFooter>
      </Form>
    </Screen>
  );
});

function ApplyButton({ fieldName }: Pick<ProfileItemProps, "fieldName">) {
  const { submit, isSubmitting, isRefused } = useSubmitState();
  // There is none until the field has been left or the form submitted.
  const hasFieldError = !!useFormState().errors[fieldName];

  function handlePress(): void {
    Keyboard.dismiss();
    submit();
  }

  return (
    <Button
      disabled={isSubmitting || hasFieldError || isRefused}
      fullWidth
      onPress={handlePress}
      testID="apply-button"
    >
      {isSubmitting ? "Saving..." : "Apply"}
    </Button>
  );
}
