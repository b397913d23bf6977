/*
 * Draws a heading in a full-width rounded bar, with a decorative flame when a colour is given for
 * it. Margin and padding go to the bar, while the text colour goes to the heading component.
 */
import type { ComponentType } from "react";
import { View } from "react-native";
import { Icon } from "@/components/ui/Icon";
import { Box } from "./Box";
import type { Color } from "./resolveStyleProps";
import { H2, type HeaderProps, type headingPropTypes } from "./typography";

type HeadingWithFlameHighlightsProps = headingPropTypes & {
  heading: string;
  backgroundColor?: Color;
  headingLevel?: ComponentType<Omit<HeaderProps, "margin" | "padding">>;
  /** Without one there is no flame. */
  flameDecalColor?: Color;
};

/** A heading on a coloured bar, with a flame in its corner. */
export function HeadingWithFlameHighlights({
  heading,
  color,
  backgroundColor,
  headingLevel: Heading = H2,
  margin,
  padding,
  flameDecalColor,
}: HeadingWithFlameHighlightsProps) {
  // An empty heading takes the bar and its margin away too.
  if (!heading) return null;
  // The flame is placed absolutely, so it takes no room from the text. It is 57 high but at most
  // 75% of the bar: in a bar 40 high it shrinks to 30.
  return (
    <Box bg={backgroundColor} borderRadius="4px" overflow="hidden" width="100%" {...margin} {...padding}>
      {!!flameDecalColor && (
        <View aria-hidden className="absolute right-1.5 bottom-1.5 h-[57px] max-h-[75%]">
          <Icon fill={flameDecalColor} height="100%" name="flames" width={39} />
        </View>
      )}
      <Heading color={color} mb={0} textAlign="left">
        {heading}
      </Heading>
    </Box>
  );
}
