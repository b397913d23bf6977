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

const block = tv({
  base: "overflow-hidden rounded-[7.5px] pt-[6.3px]",
  variants: { isTilted: { true: "-rotate-3" }, isFirst: { false: "-mt-1.5" } },
});
// The bar grows away from the edge that it is fixed to.
const bar = tv({
  base: "absolute top-0 bottom-1 w-full rounded-[7.5px]",
  variants: { isEven: { true: "left-0", false: "right-0" } },
});
const wordText = tv({ base: "font-ardels-hand leading-tight-1.2" });

type ThreeLineHighlightProps = {
  lines: string[];
  /** A small label above the lines. */
  eyebrow?: string | null;
  lineBackgroundColor?: string;
  lineTextColor?: string;
  /** Size of the words. */
  textClassName?: string;
  /** Tilts every line, not only each second one. */
  fullTilt?: boolean;
  isAnimated?: boolean;
  testID?: string;
};

/** The brand's headline: handwritten lines, each on a bar of its own. */
export function ThreeLineHighlight({
  lines,
  eyebrow,
  lineBackgroundColor = "bg-flame-grill-black",
  lineTextColor = "text-fresh-white",
  textClassName = "text-5xl",
  fullTilt = false,
  isAnimated = true,
  testID,
}: ThreeLineHighlightProps) {
  const animate = (animation: CSSAnimationProperties) =>
    isAnimated ? { animationFillMode: "backwards" as const, ...animation } : undefined;

  return (
    <View className="items-center" testID={testID}>
      {!!eyebrow && (
        <Animated.View
          style={animate({
            animationName: { from: { opacity: 0, transform: [{ scale: 0 }] } },
            animationDuration: EYEBROW_MS,
            animationTimingFunction: OVERSHOOT,
          })}
        >
          <View className="-rotate-3 rounded-[3.5px] bg-primary-red px-1.5">
            <Text className="text-lg font-bold leading-tight-1.2 text-fresh-white">{eyebrow}</Text>
          </View>
        </Animated.View>
      )}
      {lines.map((line, lineIndex) => {
        const isEven = lineIndex % 2 === 0;
        return (
          <View
            className={block({ isTilted: fullTilt || isEven, isFirst: lineIndex === 0 })}
            key={`${lineIndex} ${line}`}
          >
            <Animated.View
              className={bar({ isEven, className: lineBackgroundColor })}
              style={animate({
                animationName: { from: { width: "0%" }, to: { width: "100%" } },
                animationDelay: EYEBROW_MS + WORD_MS + lineIndex * (LINE_PAUSE_MS + BAR_MS),
                animationDuration: BAR_MS,
                animationTimingFunction: RISE,
              })}
            />
            <View className="flex-row flex-wrap justify-center px-2">
              {line.split(" ").map((word, wordIndex, words) => (
                <Animated.View
                  key={wordIndex}
                  style={animate({
                    animationName: { from: { transform: [{ translateY: 60 }] } },
                    animationDelay: EYEBROW_MS + lineIndex * LINE_PAUSE_MS + wordIndex * WORD_PAUSE_MS,
                    animationDuration: WORD_MS,
                    animationTimingFunction: RISE,
                  })}
                >
                  <Text className={wordText({ className: [lineTextColor, textClassName] })}>
                    {wordIndex < words.length - 1 ? `${word} ` : word}
                  </Text>
                </Animated.View>
              ))}
            </View>
          </View>
        );
      })}
    </View>
  );
}
