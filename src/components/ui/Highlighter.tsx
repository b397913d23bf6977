/*
 * Sets a short text in handwriting on a black block that hugs its words. One size name picks a
 * matching pair of class lists, one for the block and one for the words, so the two are changed
 * together.
 */
import { View } from "react-native";
import { tv, type VariantProps } from "tailwind-variants/lite";
import { Text } from "./Text";

/**
 * Shared by two size names that look alike; a change here alters both.
 */
const SMALL = { block: "min-h-7 rounded-[3.5px] px-[3px]", words: "text-[20px] leading-[1.2]" };

// The heights are least heights, so that a long or enlarged text takes its block along.
const highlighter = tv({
  slots: {
    block: "max-w-full shrink items-center justify-center self-start bg-flame-grill-black pb-0.5",
    words: "font-ardels-hand text-fresh-white",
  },
  variants: {
    size: {
      category: SMALL,
      "section-label": SMALL,
      h4: { block: "min-h-11 rounded-[5.5px] px-1.5", words: "text-[36px] leading-[1.1]" },
      h3: { block: "min-h-12 rounded-[6px] px-1.5", words: "text-[40px] leading-[1.1]" },
      h2: { block: "min-h-14 rounded-[7px] px-2", words: "text-[44px] leading-[1.2]" },
      h1: { block: "min-h-16 rounded-[8px] px-2", words: "text-[48px] leading-[1.2]" },
      oversized: { block: "min-h-20 rounded-[10px] px-[11px]", words: "text-[68px] leading-[1]" },
    },
  },
  defaultVariants: { size: "category" },
});

/**
 * `size` comes from the variants and is optional. `isHeading` changes only the role told to screen
 * readers, not the look.
 */
type HighlighterProps = VariantProps<typeof highlighter> & { text: string; isHeading?: boolean };

/** A few handwritten words on a black block. */
export function Highlighter({ text, size, isHeading }: HighlighterProps) {
  // Each slot is a function that returns its class string. An undefined `size` falls back to
  // "category".
  const { block, words } = highlighter({ size });
  return (
    <View className={block()}>
      <Text accessibilityRole={isHeading ? "header" : undefined} className={words()}>
        {text}
      </Text>
    </View>
  );
}
