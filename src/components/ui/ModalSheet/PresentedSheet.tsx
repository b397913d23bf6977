import { BottomSheetModal, type BottomSheetModalProps, useBottomSheetInternal } from "@gorhom/bottom-sheet";
import {
  NavigationContainerRefContext,
  NavigationContext,
  NavigationRouteContext,
} from "@react-navigation/native";
import {
  type ReactNode,
  type Ref,
  useCallback,
  useContext,
  useEffect,
  useImperativeHandle,
  useRef,
} from "react";
import { BackHandler, Keyboard, Platform } from "react-native";
import { useEffectEvent } from "@/hooks/useEffectEvent";
import { useBrowserBackStep } from "@/navigation/BrowserBack";
import { TakesPressesContext } from "../usePressInFront";
import { ModalSheetBackdrop } from "./ModalSheetBackdrop";
import { usePopupLayer } from "./PopupLayers";
import { quietSheet } from "./quietSheet";
import { useDragUntilClosed } from "./useDragUntilClosed";

const CLOSED = -1;

/** What the owner of a modal sheet or a popup opens and closes it with. */
export type SheetHandle = { present(): void; dismiss(): void };

type PresentedSheetProps = Omit<BottomSheetModalProps, "children" | "onAnimate" | "onChange"> & {
  children: ReactNode;
  ref?: Ref<SheetHandle>;
};

/** What modal sheets and popups share: the handle, the backdrop, and a way of closing that loses no typed text. */
export function PresentedSheet({ children, onDismiss, ref, ...props }: PresentedSheetProps) {
  const sheet = useRef<BottomSheetModal>(null);
  const isPresented = useRef(false);
  const { PopupLayer, cover, uncover } = usePopupLayer();
  // The sheet is drawn at the app's root, outside of every navigator: the owner's navigation is taken along.
  const container = useContext(NavigationContainerRefContext);
  const navigation = useContext(NavigationContext);
  const route = useContext(NavigationRouteContext);

  useImperativeHandle(ref, () => ({ present, dismiss }));

  function present(): void {
    isPresented.current = true;
    sheet.current?.present();
  }

  /** False when there was nothing to close. */
  function dismiss(): boolean {
    // The library's sheet never opens again once it was dismissed while closed.
    if (!isPresented.current) return false;
    sheet.current?.dismiss();
    return true;
  }

  function handleDismiss(): void {
    isPresented.current = false;
    uncover();
    onDismiss?.();
  }

  return (
    <BottomSheetModal
      {...quietSheet}
      backdropComponent={ModalSheetBackdrop}
      gestureEventsHandlersHook={useDragUntilClosed}
      keyboardBlurBehavior="restore"
      {...props}
      containerComponent={PopupLayer}
      onChange={(index) => index !== CLOSED && cover()}
      onAnimate={blurWhenClosing}
      onDismiss={handleDismiss}
      ref={sheet}
    >
      <BackButtons onPress={dismiss} />
      <NavigationContainerRefContext value={container}>
        <NavigationContext value={navigation}>
          <NavigationRouteContext value={route}>
            <UntilItCloses>{children}</UntilItCloses>
          </NavigationRouteContext>
        </NavigationContext>
      </NavigationContainerRefContext>
    </BottomSheetModal>
  );
}

/** A field hands over its text when it loses the focus, which it is never told once it is gone. */
function blurWhenClosing(_fromIndex: number, toIndex: number): void {
  if (toIndex === CLOSED) Keyboard.dismiss();
}

/** Takes presses, but none while the sheet slides away. `onAnimate` wouldn't tell that a finger has caught it on its way. */
function UntilItCloses({ children }: { children: ReactNode }) {
  const { animatedAnimationState } = useBottomSheetInternal();
  const takesPresses = useCallback(
    () => animatedAnimationState.get().nextIndex !== CLOSED,
    [animatedAnimationState],
  );
  return <TakesPressesContext value={takesPresses}>{children}</TakesPressesContext>;
}

/** The back button of phone and browser closes the sheet, not the screen under it. A stack inside is asked first, as it listens later. */
function BackButtons({ onPress }: { onPress: () => boolean }) {
  const handlePress = useEffectEvent(onPress);
  useBrowserBackStep(onPress);
  useEffect(() => {
    if (Platform.OS !== "android") return;
    const subscription = BackHandler.addEventListener("hardwareBackPress", () => handlePress());
    return () => subscription.remove();
  }, []);
  return null;
}
