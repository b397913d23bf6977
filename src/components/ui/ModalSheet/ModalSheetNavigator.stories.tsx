/*
 * Shows the sheet parts in two settings: a two-step stack inside an opened sheet, and a scroll
 * view, floating header and footer straight on a screen. In the first, pressing Next pushes
 * Summary through the navigator's context, which turns `canGoBack` true and so changes the header
 * that lies over both steps. In the second, the parts exchange scroll position and sizes through
 * the scroll provider.
 */
import type { ComponentProps } from "react";
import { View } from "react-native";
import { OpenedSheet } from "@/catalogue/OpenedSheet";
import { action, type Meta, type Story } from "@/catalogue/story";
import { Button } from "../Button";
import { HandwritingHeader } from "../HandwritingHeader";
import { Text } from "../Text";
import { BelowTheFold } from "./BelowTheFold";
import { ModalSheet } from "./ModalSheet";
import { ModalSheetFloatingHeader } from "./ModalSheetFloatingHeader";
import { ModalSheetFooterSpacer } from "./ModalSheetFooterSpacer";
import { ModalSheetKeyboardSpacer } from "./ModalSheetKeyboardSpacer";
import { ModalSheetNavigator, useModalSheetNavigator } from "./ModalSheetNavigator";
import { ModalSheetScrollProvider } from "./ModalSheetScrollContext";
import { ModalSheetScrollView } from "./ModalSheetScrollView";
import { ModalSheetStickyFooter } from "./ModalSheetStickyFooter";
import { ModalSheetTextInput } from "./ModalSheetTextInput";

export default { title: "UI/ModalSheetNavigator", component: ModalSheetNavigator } satisfies Meta<
  ComponentProps<typeof ModalSheetNavigator>
>;

/**
 * `StepsHeader` goes in as a child of the navigator, not as part of a step, so one header stays
 * mounted while the steps change beneath it.
 */
export const TwoSteps: Story = {
  render: () => (
    <OpenedSheet>
      {(ref) => (
        <ModalSheet onDismiss={action("onDismiss")} ref={ref}>
          <ModalSheetNavigator
            initialRouteName="Name"
            screens={{ Name: { component: NameStep }, Summary: { component: SummaryStep } }}
          >
            <StepsHeader />
          </ModalSheetNavigator>
        </ModalSheet>
      )}
    </OpenedSheet>
  ),
};

/** Outside a sheet its parts work as well, and need only what they tell each other. */
export const PartsOnScreen: Story = {
  // The footer and header stand beside the scroll view, so they don't scroll away with the
  // content. The footer uses its default threshold of 50%: in a window 800 high it shows once 400
  // has been scrolled. Without the provider it would find no scroll values and be visible from the
  // start.
  render: () => (
    <View className="flex-1 bg-warm-white-2">
      <ModalSheetScrollProvider>
        <ModalSheetScrollView>
          <HandwritingHeader>Scroll down</HandwritingHeader>
          <Text className="container h-[1200px]">The footer appears halfway down.</Text>
          <BelowTheFold>
            <Text className="container">On a phone, this is drawn half a second later.</Text>
          </BelowTheFold>
          <ModalSheetFooterSpacer />
        </ModalSheetScrollView>
        <ModalSheetFloatingHeader onClose={action("onClose")} />
        <ModalSheetStickyFooter>
          <Button fullWidth onPress={action("onPress")}>
            Continue
          </Button>
        </ModalSheetStickyFooter>
      </ModalSheetScrollProvider>
    </View>
  ),
};

/**
 * Must be rendered inside the navigator, or the hook throws. The stack starts with one route, so
 * there is no back button and the title is "Join the group"; with Summary pushed there are two,
 * and both change.
 */
function StepsHeader() {
  const { canGoBack, getNavigator } = useModalSheetNavigator();
  return (
    <ModalSheetFloatingHeader
      onBack={() => getNavigator()?.goBack()}
      onClose={action("onClose")}
      showBack={canGoBack}
      title={canGoBack ? "All set" : "Join the group"}
    />
  );
}

/**
 * The floating header covers the top of the step, so the content starts lower, at `pt-24`. The
 * footer is "always" there because it holds the only way forward and shouldn't wait for scrolling
 * or measuring.
 */
function NameStep() {
  const { getNavigator } = useModalSheetNavigator();
  return (
    <View className="flex-1 bg-warm-white-2">
      <ModalSheetScrollView keyboardAware>
        <View className="container gap-4 pt-24">
          <Text>What do your friends call you?</Text>
          <ModalSheetTextInput
            accessibilityLabel="Your name"
            className="h-12 rounded border border-grey-70 bg-fresh-white px-3"
            placeholder="Your name"
          />
        </View>
        <ModalSheetKeyboardSpacer baseMinHeight={120} />
      </ModalSheetScrollView>
      <ModalSheetStickyFooter revealThreshold="always">
        <Button fullWidth onPress={() => getNavigator()?.navigate("Summary")}>
          Next
        </Button>
      </ModalSheetStickyFooter>
    </View>
  );
}

/**
 * Has no button of its own: the way back is the header's, which appears when this step is pushed.
 */
function SummaryStep() {
  return (
    <ModalSheetScrollView>
      <Text className="container pt-24">Pick your dishes, and the host pays for all.</Text>
    </ModalSheetScrollView>
  );
}
