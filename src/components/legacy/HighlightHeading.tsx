/*
 * Cuts a heading into short lines and stacks them, each on its own rounded block. The split is
 * kept between renders until the text or the limit changes.
 */
import { type ComponentType, useMemo } from "react";
import type { ViewStyle } from "react-native";
import { DEFAULT_HEADER_HIGHLIGHT_LINE_SIZE } from "@/constants";
import { Box } from "./Box";
import type { Color } from "./resolveStyleProps";
import { splitTextIntoLines } from "./splitTextIntoLines";
import { H2, type HeaderProps, type headingPropTypes } from "./typography";

type HighlightHeadingProps = headingPropTypes & {
  heading: string;
  backgroundColor?: Color | null;
  /** The text that each line is drawn as. */
  headingLevel?: ComponentType<Omit<HeaderProps, "margin" | "padding">>;
  lineBreakCharLimit?: number;
  /**
   * Places the blocks across the width; the text inside a block stays centred whatever this is.
   */
  alignItems?: ViewStyle["alignItems"];
  /** Every other line slants. */
  tilted?: boolean;
};

/** A heading in short lines, each on a coloured block of its own. */
export function HighlightHeading({
  heading,
  color,
  backgroundColor,
  headingLevel: Line = H2,
  margin,
  padding,
  lineBreakCharLimit = DEFAULT_HEADER_HIGHLIGHT_LINE_SIZE,
  alignItems = "center",
  tilted,
}: HighlightHeadingProps) {
  const lines = useMemo(() => splitTextIntoLines(heading, lineBreakCharLimit), [heading, lineBreakCharLimit]);
  // Has to come after `useMemo`, as hooks must run on each render.
  if (!lines) return null;
  // The index serves as key because two lines can hold the same text. It also picks the slant: of
  // three lines, 0 and 2 turn by -3 degrees and 1 stays level.
  return (
    <Box alignItems={alignItems} justifyContent="center" {...margin} {...padding}>
      {lines.map((line, index) => (
        <Box
          alignItems="center"
          bg={backgroundColor}
          borderRadius={4}
          key={index}
          mb="6px"
          px="9px"
          py="3px"
          style={tilted && index % 2 === 0 && { transform: [{ rotate: "-3deg" }] }}
        >
          <Line color={color} mb={0} textAlign="center">
            {line}
          </Line>
        </Box>
      ))}
    </Box>
  );
}
