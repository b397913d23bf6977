import { type ReactNode, useId } from "react";
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from "react-native";
import { Defs, LinearGradient, Rect, Stop, Svg } from "react-native-svg";

const RED = "#F7443E";
const DARK = "#321012";
const HEIGHT_PER_WIDTH = 214 / 393;

type GradientBackgroundProps = {
  /** Laid out within the gradient's height, not the whole backdrop's. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** The dark backdrop that glows red at its top. */
export function GradientBackground({ children, style, testID }: GradientBackgroundProps) {
  const id = useId();
  const { width } = useWindowDimensions();
  const height = width * HEIGHT_PER_WIDTH;
  return (
    <View style={[{ flex: 1, backgroundColor: DARK }, style]} testID={testID}>
      <View style={{ height }}>
        {/* In a browser expo-linear-gradient keeps only the angle of its two points, which would leave a seam. */}
        <Svg height="100%" style={StyleSheet.absoluteFill} width="100%">
          <Defs>
            <LinearGradient
              gradientUnits="userSpaceOnUse"
              id={id}
              x1={0.8996 * width}
              x2={0.861 * width}
              y1={0.0441 * height}
              y2={0.4502 * height}
            >
              <Stop offset={0} stopColor={RED} />
              <Stop offset={1} stopColor={DARK} />
            </LinearGradient>
          </Defs>
          <Rect fill={`url(#${id})`} height="100%" width="100%" />
        </Svg>
        {children}
      </View>
    </View>
  );
}
