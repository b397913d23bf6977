/*
 * Puts the last question before an account is deleted, with an alert above it when an attempt has
 * failed. The deletion, its busy state and its error come from useAccountDeletion, and the sheet
 * only shows them. A guest gets GoBack in place of the question.
 */
import { useState } from "react";
import { View } from "react-native";
import burgerAndSalad from "@/assets/images/burger-and-salad.webp";
import { Alert } from "@/components/legacy";
import {
  Button,
  HandwritingHeader,
  MODAL_CONTENT_BACKGROUND_COLOR,
  ModalSheetFloatingHeader,
  ModalSheetFooterSpacer,
  ModalSheetScrollView,
  ModalSheetStickyFooter,
  Text,
} from "@/components/ui";
import { SheetSurface } from "@/components/ui/ModalSheet/SheetSurface";
import { Picture } from "@/components/ui/Picture";
import { ALERT_TYPES } from "@/constants";
import { GoBack } from "@/navigation/GoBack";
import type { SheetProps } from "@/navigation/SheetStack";
import { useRootStore } from "@/stores/RootStoreContext";
import { useAccountDeletion } from "./useAccountDeletion";

/** Asks the member to think again before the account goes for good. */
export function DeleteAccountSheet({ navigation }: SheetProps<"DeleteAccountSheet">) {
  const { MemberStore } = useRootStore();
  // The one disabled flag both blocks the button and shows it as loading, so it can't be pressed
  // again while the flag is set. What was thrown only matters by being there: the alert has a
  // fixed text and doesn't tell the cause.
  const { deleteAccount, disabled, thrown } = useAccountDeletion();
  // Asked once: after the deletion the sheet slides away as it is.
  const [hasAccount] = useState(MemberStore.isSignedIn);

  // Has to stay below the hooks, which React needs to run in the same order on each render.
  if (!hasAccount) return <GoBack />;
  // With an alert, the 68px above the content move to the alert, and the heading gets explicit
  // paddings to follow it. Without one the heading keeps its own default spacing. The alert
  // scrolls with the content, while the button sits in the footer outside the scroll view, so a
  // failed attempt can be repeated from there.
  return (
    <SheetSurface>
      <ModalSheetScrollView bottomOverscrollColor={MODAL_CONTENT_BACKGROUND_COLOR}>
        {thrown && (
          <View className="container pt-[68px]">
            <Alert
              accessibilityRole="alert"
              text="Failed to delete your account. Please try again."
              type={ALERT_TYPES.ERROR}
            />
          </View>
        )}
        <HandwritingHeader className={thrown ? "px-6 pt-6 pb-4" : undefined}>
          Are you out of your cluckin' mind?
        </HandwritingHeader>
        <View className="container gap-6">
          <Text className="text-center text-base font-bold leading-relaxed-1.5">
            What about all your points? And those tempting offers?
          </Text>
          <View aria-hidden className="aspect-[1.87] w-full overflow-hidden rounded-2xl">
            <Picture className="size-full" contentFit="contain" source={burgerAndSalad} />
          </View>
        </View>
        <ModalSheetFooterSpacer />
      </ModalSheetScrollView>
      <ModalSheetStickyFooter revealThreshold="always">
        <Button
          disabled={disabled}
          fullWidth
          loading={disabled}
          onPress={deleteAccount}
          testID="delete-account-button"
        >
          Delete anyway
        </Button>
      </ModalSheetStickyFooter>
      <ModalSheetFloatingHeader onClose={navigation.goBack} testID="delete-account-header" />
    </SheetSurface>
  );
}
