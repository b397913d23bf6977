import { LinearGradient } from "expo-linear-gradient";
import type { ColorValue, StyleProp, ViewStyle } from "react-native";

type TwoOrMore<Item> = readonly [Item, Item, ...Item[]];

export type DownwardGradientProps = {
  colors: TwoOrMore<ColorValue & string>;
  /** Where each colour stands, from 0 at the top to 1. */
  locations?: TwoOrMore<number>;
  style?: StyleProp<ViewStyle>;
};

/** Runs from the top to the bottom. */
export function DownwardGradient(props: DownwardGradientProps) {
  return <LinearGradient {...props} />;
}
