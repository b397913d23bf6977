import { useMemo } from "react";
import { View } from "react-native";
import { Path, Svg } from "react-native-svg";
import { encode } from "uqr";

type QrCodeProps = {
  value: string;
  size: number;
  /** What a screen reader says in its place. */
  label: string;
};

/** Black on white, whatever the brand's colours are. A reader needs white around it: that is the caller's to leave. */
export function QrCode({ value, size, label }: QrCodeProps) {
  const modules = useMemo(() => encode(value, { ecc: "L", border: 0 }).data, [value]);
  const squares = modules.flatMap((row, y) => row.map((isDark, x) => (isDark ? `M${x} ${y}h1v1h-1z` : "")));

  return (
    <View accessibilityRole="image" accessible aria-label={label} style={{ backgroundColor: "#FFFFFF" }}>
      <Svg height={size} viewBox={`0 0 ${modules.length} ${modules.length}`} width={size}>
        <Path d={squares.join("")} fill="#000000" />
      </Svg>
    </View>
  );
}
