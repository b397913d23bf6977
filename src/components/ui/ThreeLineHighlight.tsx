import { memo, useState } from "react";
import { View } from "react-native";
import Animated, { type CSSAnimationProperties, cubicBezier } from "react-native-reanimated";
import { tv } from "tailwind-variants/lite";
import { Text } from "./Text";

/** When each piece comes in, in milliseconds from the first frame on. */
const EYEBROW_MS = 260;
const LINE_PAUSE_MS = 310;
const WORD_PAUSE_MS = 115;
const WORD_MS = 230;
const BAR_MS = 290;

const RISE = cubicBezier(0.5, 0, 0, 1);
const OVERSHOOT = cubicBezier(0.34, 1.56, 0.64, 1);

// The typeface sits low in its line: the room lies under it.
const block = tv({
  base: "max-w-full overflow-hidden rounded-[7.5px] pb-[6.3px]",
  variants: { shouldRotate: { true: "-rotate-3" } },
});
// The bar grows away from the edge that it is fixed to.
const bar = tv({
  base: "absolute top-0 bottom-1 w-full rounded-[7.5px]",
  variants: { isEven: { true: "left-0", false: "right-0" } },
});

type ThreeLineHighlightProps = {
  lines: string[];
  /** A small label above the lines. */
  eyebrow?: string | null;
  /** The four colours are classes: "bg-fresh-white", "text-primary-red". */
  eyebrowBackgroundColor?: string;
  eyebrowTextColor?: string;
  lineBackgroundColor?: string;
  lineTextColor?: string;
  /** Classes for every word. A size among them takes the place of the usual one. */
  textClassName?: string;
  /** Tilts every line, not only each second one. */
  fullTilt?: boolean;
  isAnimated?: boolean;
  /** How far each line is pulled up over the one above. */
  lineOverlap?: number;
  testID?: string;
};

/** The brand's headline: handwritten lines, each on a bar of its own. */
export const ThreeLineHighlight = memo(function ThreeLineHighlight({
  lines,
  eyebrow,
  eyebrowBackgroundColor = "bg-primary-red",
  eyebrowTextColor = "text-fresh-white",
  lineBackgroundColor = "bg-flame-grill-black",
  lineTextColor = "text-fresh-white",
  textClassName = "",
  fullTilt = false,
  isAnimated = true,
  lineOverlap = 6,
  testID,
}: ThreeLineHighlightProps) {
  return (
    <View className="items-center" testID={testID}>
      {!!eyebrow && (
        <AnimatedEyebrow
          backgroundColor={eyebrowBackgroundColor}
          isAnimated={isAnimated}
          text={eyebrow}
          textColor={eyebrowTextColor}
        />
      )}
      {lines.map((line, lineIndex) => (
        <AnimatedLine
          backgroundAnimationDelay={EYEBROW_MS + WORD_MS + lineIndex * (LINE_PAUSE_MS + BAR_MS)}
          backgroundColor={lineBackgroundColor}
          isAnimated={isAnimated}
          key={`${lineIndex} ${line}`}
          line={line}
          lineIndex={lineIndex}
          overlap={lineIndex === 0 ? 0 : lineOverlap}
          shouldRotate={fullTilt || lineIndex % 2 === 0}
          textClassName={textClassName}
          textColor={lineTextColor}
          wordAnimationStartDelay={EYEBROW_MS + lineIndex * LINE_PAUSE_MS}
        />
      ))}
    </View>
  );
});

type AnimatedEyebrowProps = { text: string; backgroundColor: string; textColor: string; isAnimated: boolean };

function AnimatedEyebrow({ text, backgroundColor, textColor, isAnimated }: AnimatedEyebrowProps) {
  const entrance = useEntrance(isAnimated, {
    animationName: [{ from: { transform: [{ scale: 0 }] } }, { from: { opacity: 0 } }],
    animationDuration: EYEBROW_MS,
    animationTimingFunction: [OVERSHOOT, "ease"],
  });
  return (
    <Animated.View className="z-10" style={entrance}>
      <View className={`-rotate-3 rounded-[3.5px] px-1.5 py-0.5 ${backgroundColor}`}>
        <Text className={`text-center text-lg font-bold leading-tight-1.2 ${textColor}`} growth="slight">
          {text}
        </Text>
      </View>
    </Animated.View>
  );
}

type WordLook = { isAnimated: boolean; textColor: string; textClassName: string };

type AnimatedLineProps = WordLook & {
  line: string;
  lineIndex: number;
  shouldRotate: boolean;
  backgroundColor: string;
  wordAnimationStartDelay: number;
  backgroundAnimationDelay: number;
  overlap: number;
};

function AnimatedLine({
  line,
  lineIndex,
  shouldRotate,
  backgroundColor,
  wordAnimationStartDelay,
  backgroundAnimationDelay,
  overlap,
  ...look
}: AnimatedLineProps) {
  return (
    // A screen reader speaks the line, not word by word.
    <View
      accessibilityLabel={line}
      accessible
      className={block({ shouldRotate })}
      // A line lies on the next one, whose bar would cut off the tail of a "g".
      style={{ marginTop: -overlap, zIndex: 9 - lineIndex }}
    >
      <AnimatedBackground
        backgroundColor={backgroundColor}
        delay={backgroundAnimationDelay}
        isAnimated={look.isAnimated}
        lineIndex={lineIndex}
      />
      <View className="flex-row flex-wrap justify-center px-2">
        {line.split(" ").map((word, wordIndex, words) => (
          <AnimatedWord
            delay={wordAnimationStartDelay + wordIndex * WORD_PAUSE_MS}
            isLastWord={wordIndex === words.length - 1}
            key={wordIndex}
            word={word}
            {...look}
          />
        ))}
      </View>
    </View>
  );
}

type AnimatedWordProps = WordLook & { word: string; delay: number; isLastWord: boolean };

function AnimatedWord({ word, delay, isAnimated, isLastWord, textColor, textClassName }: AnimatedWordProps) {
  const entrance = useEntrance(isAnimated, {
    // Unseen while it waits: in a line that wraps, its place below is still inside the block.
    animationName: { from: { opacity: 0, transform: [{ translateY: 60 }] }, "1%": { opacity: 1 } },
    animationDelay: delay,
    animationDuration: WORD_MS,
    animationTimingFunction: RISE,
  });
  // Of two sizes in one string, a phone and a browser would not pick the same.
  const size = /\btext-(\[\d|xs|sm|base|lg|\d?xl)/.test(textClassName) ? "" : "text-5xl";
  return (
    <Animated.View style={entrance}>
      <Text
        className={`font-ardels-hand leading-tight-1.2 ${size} ${textColor} ${textClassName}`}
        maxFontSizeMultiplier={1}
      >
        {isLastWord ? word : `${word} `}
      </Text>
    </Animated.View>
  );
}

type AnimatedBackgroundProps = {
  lineIndex: number;
  delay: number;
  isAnimated: boolean;
  backgroundColor: string;
};

function AnimatedBackground({ lineIndex, delay, isAnimated, backgroundColor }: AnimatedBackgroundProps) {
  const entrance = useEntrance(isAnimated, {
    animationName: { from: { width: "0%" }, to: { width: "100%" } },
    animationDelay: delay,
    animationDuration: BAR_MS,
    animationTimingFunction: RISE,
  });
  return (
    <Animated.View
      className={bar({ isEven: lineIndex % 2 === 0, className: backgroundColor })}
      style={entrance}
    />
  );
}

/** Settled when the piece appears, so that nothing plays its entrance a second time. */
function useEntrance(isAnimated: boolean, animation: CSSAnimationProperties) {
  const [entrance] = useState<CSSAnimationProperties | undefined>(
    isAnimated ? { animationFillMode: "backwards", ...animation } : undefined,
  );
  return entrance;
}
