import { useEffect, useRef, useState } from "react";
import { View } from "react-native";
import Animated, {
  useAnimatedStyle,
  useSharedValue,
  withSequence,
  withTiming,
} from "react-native-reanimated";
import { Text } from "../Text";
import { useModalSheetScrollContext } from "./ModalSheetScrollContext";
import { RoundHeaderButton } from "./RoundHeaderButton";

const FADE_DURATION = 200;
const HEADER_TOP_OFFSET = 0;

type ModalSheetFloatingHeaderProps = {
  onClose: () => void;
  /** Without it there is never a back button. */
  onBack?: () => void;
  showBack?: boolean;
  /** Without one, only the round buttons lie over the content. */
  title?: string;
  testID?: string;
};

/** Lies over a sheet's content, and stays while the screens under it change. */
export function ModalSheetFloatingHeader({
  onClose,
  onBack,
  showBack = true,
  title = "",
  testID,
}: ModalSheetFloatingHeaderProps) {
  const scrollY = useModalSheetScrollContext()?.scrollY;
  // Most sheets never have a title, and what fades out still reads the last.
  const [hasTitleBar, setHasTitleBar] = useState(false);
  if (title && !hasTitleBar) setHasTitleBar(true);

  // Content that is pulled down past its top takes the header along.
  const position = useAnimatedStyle(() => ({ top: HEADER_TOP_OFFSET + Math.max(0, -(scrollY?.get() ?? 0)) }));

  return (
    <Animated.View
      className="absolute inset-x-0 z-10"
      pointerEvents="box-none"
      style={position}
      testID={testID}
    >
      {hasTitleBar && <TitleBar title={title} />}
      <View
        className={`flex-row px-5 py-4 ${onBack ? "justify-between" : "justify-end"}`}
        pointerEvents="box-none"
      >
        {onBack && <BackButton isShown={showBack} onPress={onBack} />}
        <RoundHeaderButton kind="close" onPress={onClose} />
      </View>
    </Animated.View>
  );
}

function BackButton({ isShown, onPress }: { isShown: boolean; onPress: () => void }) {
  const opacity = useSharedValue(isShown ? 1 : 0);

  useEffect(() => {
    opacity.set(withTiming(isShown ? 1 : 0, { duration: FADE_DURATION }));
  }, [opacity, isShown]);

  const look = useAnimatedStyle(() => ({
    opacity: opacity.get(),
    pointerEvents: opacity.get() > 0.5 ? "auto" : "none",
  }));

  return (
    // The padding is the button's touch area, which Android ends at its parent's edge.
    <Animated.View aria-hidden={!isShown} className="-m-2 p-2" style={look}>
      <RoundHeaderButton focusable={isShown} kind="back" onPress={onPress} />
    </Animated.View>
  );
}

function TitleBar({ title }: { title: string }) {
  const { titleBarOpacity, displayedTitle } = useFadingTitle(title);
  const look = useAnimatedStyle(() => ({ opacity: titleBarOpacity.get() }));

  return (
    <Animated.View
      aria-hidden={!title}
      className="absolute inset-0 justify-center border-b border-warm-white-4 bg-warm-white-2 px-16"
      pointerEvents="none"
      style={look}
    >
      <Text
        accessibilityRole="header"
        className="text-center text-xl font-bold leading-tight-1.2"
        growth="slight"
        numberOfLines={2}
      >
        {displayedTitle}
      </Text>
    </Animated.View>
  );
}

/** The bar fades in with a title, dips between two, and fades out still reading the last. */
function useFadingTitle(title: string) {
  const titleBarOpacity = useSharedValue(0);
  const previousTitle = useRef("");
  const [displayedTitle, setDisplayedTitle] = useState(title);
  if (title && title !== displayedTitle) setDisplayedTitle(title);

  useEffect(() => {
    const previous = previousTitle.current;
    previousTitle.current = title;
    if (title === previous) return;

    const fadeTo = (opacity: number, duration: number) => withTiming(opacity, { duration });
    if (!title) titleBarOpacity.set(fadeTo(0, FADE_DURATION));
    else if (!previous) titleBarOpacity.set(withSequence(fadeTo(0, 0), fadeTo(1, FADE_DURATION)));
    else titleBarOpacity.set(withSequence(fadeTo(0, FADE_DURATION / 2), fadeTo(1, FADE_DURATION / 2)));
  }, [title, titleBarOpacity]);

  return { titleBarOpacity, displayedTitle };
}
