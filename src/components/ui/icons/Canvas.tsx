import { Svg, type SvgProps } from "react-native-svg";

/** What every icon of more than one path is drawn on. */
export function Canvas({ width = 24, height = 24, ...props }: SvgProps) {
  return (
    <Svg
      height={height}
      strokeLinecap="round"
      strokeLinejoin="round"
      viewBox="0 0 24 24"
      width={width}
      {...props}
    />
  );
}
