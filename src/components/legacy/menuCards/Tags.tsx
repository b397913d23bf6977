import type { TextStyle } from "react-native";
import { Body, BodyExtraSmall, Box } from "@/components/legacy";
import type { Color } from "@/components/legacy/resolveStyleProps";

/** With one of these, a small row has room for a single label. */
const WIDE_CODES = ["VO", "VGO"];

type TagsProps = {
  labels: readonly string[];
  /** A small row shows the first labels, and counts the rest. */
  size?: "default" | "small";
  color?: Color;
  /** Of the legacy `Body`, without `useNewVI`. */
  variant?: number;
  fontStyle?: TextStyle;
  useNewVI?: boolean;
};

/** A product's dietary codes in a row. */
export function Tags({
  labels,
  size = "default",
  color,
  variant = 2,
  fontStyle,
  useNewVI = true,
}: TagsProps) {
  if (labels.length === 0) return null;
  const room = labels.some((label) => WIDE_CODES.includes(label)) ? 1 : 2;
  const shown = size === "small" ? labels.slice(0, room) : labels;
  const hiddenCount = labels.length - shown.length;

  const drawLabel = (label: string, mr: number) =>
    useNewVI ? (
      <BodyExtraSmall color={color ?? "newTextSecondary"} key={label} mr={mr} style={fontStyle}>
        {label}
      </BodyExtraSmall>
    ) : (
      <Body color={color} key={label} mr={mr} style={fontStyle} variant={variant}>
        {label}
      </Body>
    );

  return (
    <Box flexDirection="row" flexWrap="wrap" testID="tags">
      {shown.map((label, index) => drawLabel(label, index < shown.length - 1 ? 1 : 0))}
      {hiddenCount > 0 && drawLabel(`+${hiddenCount}`, 0)}
    </Box>
  );
}
