import { type BottomSheetBackdropProps, useBottomSheetInternal } from "@gorhom/bottom-sheet";
import { useContext, useMemo } from "react";
import { Gesture } from "react-native-gesture-handler";
import { useSharedValue } from "react-native-reanimated";
import { scheduleOnRN } from "react-native-worklets";
import { HomeContext } from "./HomeContext";

const ACTIVATION_DISTANCE = 10;
/** A swipe that goes this far sideways first belongs to the carousel. */
const SIDEWAYS_DISTANCE = 20;
const OVER_DRAG_RESISTANCE_FACTOR = 2.5;
/** Pixels a second, upwards. */
const FLICK_VELOCITY = -500;
/** Of the way between the sheet's two positions. */
const OPENING_RATIO = 0.3;

export type SheetMotion = Pick<BottomSheetBackdropProps, "animatedIndex" | "animatedPosition">;

/** Lets the home sheet follow a finger that is beside it, without a redraw. `range` is the way between its positions. */
export function useSheetDrag({ animatedIndex, animatedPosition }: SheetMotion, range: number) {
  const bottomSheetRef = useContext(HomeContext)?.bottomSheetRef;
  const stopAnimation = useBottomSheetInternal(true)?.stopAnimation;
  const start = useSharedValue({ position: 0, lowestBound: 0, highestBound: 0 });

  return useMemo(() => {
    function settle(opens: boolean): void {
      if (opens) bottomSheetRef?.current?.expand();
      else bottomSheetRef?.current?.snapToIndex(0);
    }

    return Gesture.Pan()
      .activeOffsetY([-ACTIVATION_DISTANCE, ACTIVATION_DISTANCE])
      .failOffsetX([-SIDEWAYS_DISTANCE, SIDEWAYS_DISTANCE])
      .onStart(() => {
        "worklet";
        // A sheet that is caught on its way would think itself still going there, and not go again.
        stopAnimation?.();
        const position = animatedPosition.get();
        const lowestBound = position + animatedIndex.get() * range;
        start.set({ position, lowestBound, highestBound: lowestBound - range });
      })
      .onUpdate(({ translationY }) => {
        "worklet";
        const { position, lowestBound, highestBound } = start.get();
        animatedPosition.set(resistBeyond(position + translationY, highestBound, lowestBound));
      })
      .onEnd(({ translationY, velocityY }) => {
        "worklet";
        scheduleOnRN(settle, velocityY < FLICK_VELOCITY || -translationY / range > OPENING_RATIO);
      });
  }, [animatedIndex, animatedPosition, bottomSheetRef, range, start, stopAnimation]);
}

function resistBeyond(position: number, highest: number, lowest: number): number {
  "worklet";
  if (position > lowest) return lowest + Math.sqrt(1 + position - lowest) * OVER_DRAG_RESISTANCE_FACTOR;
  if (position < highest) return highest - Math.sqrt(1 + highest - position) * OVER_DRAG_RESISTANCE_FACTOR;
  return position;
}
