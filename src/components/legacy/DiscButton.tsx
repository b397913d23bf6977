/*
 * Draws a round touchable around its children and calls `redirectTo` when pressed.
 */
import type { ReactNode } from "react";
import { TouchableOpacity } from "./TouchableOpacity";
import { colors } from "./theme";

export type DiscButtonProps = {
  children: ReactNode;
  redirectTo: () => void;
  background?: string;
  width?: number;
  height?: number;
  padding?: number;
  accessibilityLabel?: string;
};

/** The round button under `BackButton` and `InfoButton`. */
export function DiscButton({
  redirectTo,
  background = colors.white,
  width = 28,
  height = 28,
  padding = 0,
  ...props
}: DiscButtonProps) {
  // The remaining properties come first so that they cannot replace the role, the shape or the
  // handler. The arrow function keeps the press event from reaching `redirectTo`.
  return (
    <TouchableOpacity
      {...props}
      accessibilityRole="button"
      className="items-center justify-center rounded-full"
      hitSlop={10}
      onPress={() => redirectTo()}
      style={{ backgroundColor: background, width, height, padding }}
    />
  );
}
