import {
  ANIMATION_SOURCE,
  type GestureEventHandlerCallbackType,
  type GestureEventsHandlersHookType,
  useBottomSheetInternal,
  useGestureEventsHandlersDefault,
} from "@gorhom/bottom-sheet";
import { createContext, useContext, useMemo } from "react";
import type { SharedValue } from "react-native-reanimated";

const CLOSED = -1;

/** Whether the sheet's route is closed. Caught on its way out by a new finger, it would stay, with dead buttons. */
export const IsRouteClosedContext = createContext<SharedValue<boolean> | null>(null);

/**
 * The library's own drag, which ends once the app closes the sheet. A finger that was still on it would bring it back
 * up: a dead sheet over everything, as its route or owner has let go of it.
 */
export const useDragUntilClosed: GestureEventsHandlersHookType = () => {
  const { handleOnStart, handleOnChange, handleOnEnd, handleOnFinalize } = useGestureEventsHandlersDefault();
  const { animatedAnimationState } = useBottomSheetInternal();
  const isRouteClosed = useContext(IsRouteClosedContext);

  return useMemo(() => {
    function untilClosed(handle: GestureEventHandlerCallbackType): GestureEventHandlerCallbackType {
      return (gestureSource, event) => {
        "worklet";
        if (isRouteClosed?.get()) return;
        const { nextIndex, source } = animatedAnimationState.get();
        if (nextIndex !== CLOSED || source !== ANIMATION_SOURCE.USER) handle(gestureSource, event);
      };
    }
    return {
      handleOnStart: untilClosed(handleOnStart),
      handleOnChange: untilClosed(handleOnChange),
      handleOnEnd: untilClosed(handleOnEnd),
      handleOnFinalize,
    };
  }, [animatedAnimationState, isRouteClosed, handleOnStart, handleOnChange, handleOnEnd, handleOnFinalize]);
};
