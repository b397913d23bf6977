/*
 * Draws the one-path icon with the package's elements; the colours go to the path, the remaining
 * props to the canvas.
 */
import { Path } from "react-native-svg";
import { Canvas } from "./Canvas";
import type { PathIconProps } from "./PathIcon";

export function PathIcon({ path, grid, fill, stroke, strokeWidth, ...props }: PathIconProps) {
  return (
    <Canvas viewBox={`0 0 ${grid} ${grid}`} {...props}>
      <Path d={path} fill={fill} stroke={stroke} strokeWidth={strokeWidth} />
    </Canvas>
  );
}
