import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { Platform } from "react-native";
import { type SharedValue, useAnimatedScrollHandler } from "react-native-reanimated";
import { FormScrollView, type FormScrollViewProps } from "@/components/form/FormScrollView";
import { ACTION_BUTTON_TRAY_SPACE, CART_ACTION_BUTTON_SPACE } from "@/constants";
import { useRootStore } from "@/stores/RootStoreContext";
import { Box } from "./Box";
import { KeyboardAvoidingView } from "./KeyboardAvoidingView";

// A browser takes every scroll for a drag, also the one that brings the focused field into view.
const KEYBOARD_DISMISS_MODE = Platform.OS === "web" ? "none" : "on-drag";

export type ScrollContentProps = {
  children: ReactNode;
  /** Keeps the focused field above the keyboard. */
  isForm?: boolean;
  /** Leaves room at the end for the floating cart button, while the cart holds something. */
  hasCartButton?: boolean;
  hasActionButtonTray?: boolean;
};

type HeaderScrollViewProps = ScrollContentProps &
  FormScrollViewProps & {
    /** Follows the content's offset. */
    scrollY: SharedValue<number>;
    /** The room above the content. */
    topSpace: number;
  };

/** What scrolls under a floating header. */
export function HeaderScrollView({
  children,
  isForm = false,
  hasCartButton,
  hasActionButtonTray,
  scrollY,
  topSpace,
  ...props
}: HeaderScrollViewProps) {
  const handleScroll = useAnimatedScrollHandler((event) => scrollY.set(event.contentOffset.y));
  const Container = isForm ? KeyboardAvoidingView : FormScrollView;
  return (
    <Container
      isKeyboardAware={isForm}
      keyboardDismissMode={KEYBOARD_DISMISS_MODE}
      onScroll={handleScroll}
      scrollEventThrottle={16}
      {...props}
    >
      <Box flexGrow={1} style={{ marginTop: topSpace }}>
        {children}
      </Box>
      <BottomSpace hasActionButtonTray={hasActionButtonTray} hasCartButton={hasCartButton} />
    </Container>
  );
}

const BottomSpace = observer(function BottomSpace({
  hasCartButton,
  hasActionButtonTray,
}: Pick<ScrollContentProps, "hasCartButton" | "hasActionButtonTray">) {
  const { CartStore } = useRootStore();
  if (hasCartButton && CartStore.orderItems.length > 0) return <Box height={CART_ACTION_BUTTON_SPACE} />;
  return hasActionButtonTray ? <Box height={ACTION_BUTTON_TRAY_SPACE} /> : null;
});
