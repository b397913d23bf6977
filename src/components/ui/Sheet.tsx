import BottomSheet, { type BottomSheetProps, useBottomSheetInternal } from "@gorhom/bottom-sheet";
import { createContext, type Ref, useContext, useMemo } from "react";
import { useWindowDimensions } from "react-native";
import { useAnimatedReaction, useSharedValue } from "react-native-reanimated";
import { withUniwind } from "uniwind";
import { useHasScreenReader } from "@/services/useHasScreenReader";
import { FollowMouseAndKeyboard } from "./FollowMouseAndKeyboard";
import { CONTENT_BACKGROUND_STYLE, MODAL_STYLE } from "./ModalSheet/constants";
import { quietSheet } from "./ModalSheet/quietSheet";

const StyledSheet = withUniwind(BottomSheet);

type SheetProps = BottomSheetProps & { snapPoints: (number | string)[]; ref?: Ref<BottomSheet> };

/** What a bar above has taken from the screen. A sheet gives way by as much, or it would cover more of its backdrop. */
export const LostHeightContext = createContext(0);

/** The share of the window in which a screen reader's user can still see what is read. */
const ENOUGH_TO_READ = 0.35;

/**
 * The sheet that is always there, and carries a tab's content over its backdrop. With a screen reader it has only one
 * height: that reads on by scrolling, and the library scrolls the list of a sheet that could go higher back at once.
 */
export function Sheet({ handleComponent = null, snapPoints, children, ...props }: SheetProps) {
  const loss = useContext(LostHeightContext);
  const heights = useMemo(
    () => snapPoints.map((height) => (typeof height === "number" ? height - loss : height)),
    [snapPoints, loss],
  );
  const fullHeight = heights.at(-1);
  const readingHeight = useReadingHeight(heights);
  const room = useSharedValue({
    height: Number(fullHeight),
    offset: { top: 0, bottom: 0, left: 0, right: 0 },
  });

  return (
    <StyledSheet
      {...quietSheet}
      backgroundStyle={CONTENT_BACKGROUND_STYLE}
      // The library would measure the room only after the first frame, and then unroll the sheet from no height.
      containerLayoutState={typeof fullHeight === "number" ? room : undefined}
      // The library hides what overflows there, and a browser scrolls that into view when it takes the focus.
      containerClassName="web:overflow-clip!"
      handleComponent={handleComponent}
      style={MODAL_STYLE}
      snapPoints={readingHeight ?? heights}
      {...props}
    >
      {props.animateOnMount === false && <StayInPlace fullHeight={fullHeight} index={props.index} />}
      <FollowMouseAndKeyboard>{children}</FollowMouseAndKeyboard>
    </StyledSheet>
  );
}

/** With a screen reader, the lowest that shows enough: what lies behind the sheet stays in sight too. */
function useReadingHeight(heights: (number | string)[]): (number | string)[] | undefined {
  const hasScreenReader = useHasScreenReader();
  const enough = useWindowDimensions().height * ENOUGH_TO_READ;
  return useMemo(() => {
    if (!hasScreenReader) return undefined;
    const lowest = heights.findIndex((height) => typeof height === "string" || height >= enough);
    return heights.slice(lowest).slice(0, 1);
  }, [hasScreenReader, heights, enough]);
}

type StayInPlaceProps = {
  index?: number;
  /** The highest snap point, which fills the room that the sheet has. */
  fullHeight?: number | string;
};

/** Keeps the library from moving a sheet by itself. It works with internals, so that `package.json` pins the version. */
function StayInPlace({ index = 0, fullHeight }: StayInPlaceProps) {
  const { animatedDetentsState, animatedLayoutState, animatedPosition, stopAnimation } =
    useBottomSheetInternal();

  // A browser calls 0 high what another screen covers, and the sheet would grow anew whenever the guest returns.
  useAnimatedReaction(
    () => animatedLayoutState.get().containerHeight,
    (measured) => {
      if (measured > 0 || typeof fullHeight !== "number") return;
      animatedLayoutState.set({ ...animatedLayoutState.get(), containerHeight: fullHeight });
    },
  );

  // It takes the first height for a change of height, and slides even a sheet that mounts without it.
  useAnimatedReaction(
    () => animatedDetentsState.get().detents?.[index],
    (place, lastPlace) => {
      if (place === undefined || typeof lastPlace === "number") return;
      stopAnimation();
      animatedPosition.set(place);
    },
  );

  return null;
}
