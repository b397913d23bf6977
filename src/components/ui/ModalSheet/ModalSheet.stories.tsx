/*
 * Shows a sheet's header and footer in the catalogue, first each alone, then together as a page
 * and as two steps of a navigation. No real sheet is opened: the frames and plain views stand in
 * for its surface. Header stories go through one factory, while the footers are composed by hand
 * from equally wide buttons.
 */
import type { ComponentProps } from "react";
import { View } from "react-native";
import { frame } from "@/catalogue/frame";
import { Example } from "@/catalogue/Showcase";
import { action, type Meta, type Story } from "@/catalogue/story";
import { Button } from "../Button";
import { Text } from "../Text";
import { ModalSheetFooter } from "./ModalSheetFooter";
import { ModalSheetHeader } from "./ModalSheetHeader";

type HeaderProps = ComponentProps<typeof ModalSheetHeader>;

const onClose = action("onClose");
const onBack = action("onBack");
/**
 * Headers lie on the light colour of a sheet's page, the footers on black, where their own
 * background stands out.
 */
const onLight = [frame("flex-1 bg-warm-white-2")];
const onBlack = [frame("flex-1 bg-flame-grill-black")];

export default { title: "UI/ModalSheet", component: ModalSheetHeader } satisfies Meta<HeaderProps>;

/**
 * The props are bound in `render` and not given as `args`, so each story is fixed to what its call
 * passes.
 */
const header = (props: HeaderProps): Story => ({
  render: () => <ModalSheetHeader {...props} />,
  decorators: onLight,
});

export const Header = header({ title: "Order details", onClose });
/**
 * Both handlers are passed, yet one button appears: `onBack` takes precedence and `onClose` goes
 * unused.
 */
export const HeaderWithBackButton = header({ title: "Find restaurant", onClose, onBack });
export const HeaderWithoutCloseButton = header({ title: "Confirmation" });
export const HeaderLongTitle = header({ title: "Select your preferences", onClose });

export const FooterSingleButton: Story = {
  render: () => (
    <ModalSheetFooter>
      <Cell onPress={action("onPress")}>Confirm</Cell>
    </ModalSheetFooter>
  ),
  decorators: onBlack,
};

/**
 * Each cell takes an equal share of the row, so the two buttons are as wide as each other whatever
 * their labels say.
 */
export const FooterTwoButtons: Story = {
  render: () => (
    <ModalSheetFooter>
      <Cell onPress={action("onKeepBrowsing")} variant="secondary">
        Keep browsing
      </Cell>
      <Cell onPress={action("onCheckout")}>Checkout</Cell>
    </ModalSheetFooter>
  ),
  decorators: onBlack,
};

/**
 * The footer is a sibling of the page, not its child, because the page clips what overflows its
 * rounded corners. The footer is positioned absolutely at the bottom and so lies over the page's
 * lower end.
 */
export const CompleteModalLayout: Story = {
  render: () => (
    <>
      <View className="flex-1 overflow-hidden rounded-t-3xl bg-warm-white-2">
        <ModalSheetHeader onClose={onClose} title="Your order" />
        <Text className="p-4 text-base">
          This is the content area of the modal sheet. It would typically contain forms, lists, or other UI
          elements.
        </Text>
      </View>
      <ModalSheetFooter>
        <Cell onPress={action("onSecondary")} variant="secondary">
          Cancel
        </Cell>
        <Cell onPress={action("onPrimary")}>Confirm</Cell>
      </ModalSheetFooter>
    </>
  ),
  decorators: onBlack,
};

/**
 * Both steps stand one above the other, so the border that comes with a back button can be
 * compared with the plain header.
 */
export const NestedNavigationHeader: Story = {
  render: () => (
    <View className="gap-6 p-4">
      <Example title="Step 1: Initial Screen">
        <ModalSheetHeader onClose={onClose} title="Order settings" />
      </Example>
      <Example title="Step 2: Nested Screen (with back button)">
        <ModalSheetHeader onBack={onBack} onClose={onClose} title="Find restaurant" />
      </Example>
    </View>
  ),
};

/**
 * The footer lays out its children in a row without sizing them, so the wrapper takes the share of
 * the width and the button fills the wrapper. Props are spread last and can override `fullWidth`.
 */
function Cell(props: ComponentProps<typeof Button>) {
  return (
    <View className="flex-1">
      <Button fullWidth {...props} />
    </View>
  );
}
