import {
  ANIMATION_SOURCE,
  type GestureEventHandlerCallbackType,
  type GestureEventsHandlersHookType,
  useBottomSheetInternal,
  useGestureEventsHandlersDefault,
} from "@gorhom/bottom-sheet";
import { useMemo } from "react";

const CLOSED = -1;

/**
 * The library's own drag, which ends once the app closes the sheet. A finger that was still on it would bring it back
 * up: a dead sheet over everything, as its route or owner has let go of it.
 */
export const useDragUntilClosed: GestureEventsHandlersHookType = () => {
  const { handleOnStart, handleOnChange, handleOnEnd, handleOnFinalize } = useGestureEventsHandlersDefault();
  const { animatedAnimationState } = useBottomSheetInternal();

  return useMemo(() => {
    function untilClosed(handle: GestureEventHandlerCallbackType): GestureEventHandlerCallbackType {
      return (gestureSource, event) => {
        "worklet";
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
  }, [animatedAnimationState, handleOnStart, handleOnChange, handleOnEnd, handleOnFinalize]);
};
