/*
 * Shows the set-up of a group order as a full page and leads on to the invitation page or to the
 * recommendation quiz. `useGroupSetup` keeps the answers and calls one of the two handlers given
 * here, depending on who chooses. The form and the footer's button work on the same `setup`.
 */
import { useSafeAreaInsets } from "react-native-safe-area-context";
import hero from "@/assets/images/group-order-hero.webp";
import { getFooterSpacerHeight, ModalSheetKeyboardSpacer, ModalSheetScrollView } from "@/components/ui";
import { NAVIGATION, SHEET_ROUTES } from "@/constants";
import { navigationService } from "@/navigation/navigationService";
import type { ScreenProps } from "@/navigation/routes";
import { GroupOrderPage } from "./GroupOrderPage";
import { GroupSetupButton, GroupSetupForm } from "./GroupSetupForm";
import { useGroupSetup } from "./useGroupSetup";

/** The older set-up of a group order, as a page. */
export function GroupOrderTypeModal({ navigation }: ScreenProps<"GroupOrderTypeModal">) {
  const footerHeight = getFooterSpacerHeight(useSafeAreaInsets().bottom, { extraGap: 16 });
  const setup = useGroupSetup({
    takesBlankName: true,
    onGroupCreated() {
      // The group is created over the network, and the user may have moved on by then. Without
      // this check the invitation would open over whatever they went to.
      if (!navigation.isFocused()) return;
      // `GroupOrderShare` reads `previousRoute` to close to the home tab and not back to this
      // form.
      navigation.navigate(NAVIGATION.GROUP_ORDER_SHARE, { previousRoute: NAVIGATION.GROUP_ORDER_TYPE_MODAL });
    },
    onYouChoose() {
      // The page goes first and the quiz opens after it. Going back from the quiz then leads to
      // the home tab and not to this form.
      navigation.getParent()?.goBack();
      navigationService.navigate(SHEET_ROUTES.RECOMMENDATION_ENGINE, {
        onAddAndViewCart: () => navigationService.navigate(SHEET_ROUTES.CART),
      });
    },
  });
  // An untouched field isn't an empty string and shows no error. Typing "L" and deleting it gives
  // "" and the message, while a single blank passes, in keeping with `takesBlankName`.
  const nameError =
    setup.edits.groupName === "" ? "Please enter a group name to start your group order" : undefined;

  return (
    <GroupOrderPage
      closeLabel="close"
      footer={<GroupSetupButton setup={setup} />}
      onClose={() => navigation.navigate("Main", { screen: NAVIGATION.HOME_TAB })}
    >
      <ModalSheetScrollView keyboardAware>
        <GroupSetupForm nameError={nameError} picture={hero} setup={setup} showsMarker />
        <ModalSheetKeyboardSpacer baseMinHeight={footerHeight} />
      </ModalSheetScrollView>
    </GroupOrderPage>
  );
}
