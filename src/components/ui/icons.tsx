/*
 * Turns path strings into icon components and keeps them in one table by name. `drawing` runs once
 * for each entry as the module loads, so a component keeps its identity between renders; calling
 * it during a render would make React mount the icon anew each time.
 */
import type { FunctionComponent } from "react";
import type { ColorValue, StyleProp, ViewStyle } from "react-native";
import { Path, Svg } from "react-native-svg";

export type DrawingProps = {
  width?: number | string;
  height?: number | string;
  fill?: ColorValue;
  stroke?: ColorValue;
  color?: ColorValue;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  accessible?: boolean;
  accessibilityRole?: "image";
  accessibilityLabel?: string;
};

export type Drawing = FunctionComponent<DrawingProps>;

/** All icons by name. `Icon` draws them by name too, in the app's colours. */
export const icons = {
  angleLeft: drawing("M15.4 4 7.4 12l8 8 1.8-1.8L11 12l6.2-6.2z"),

  tabHome: drawing("M3 11.5 12 4l9 7.5M5.5 9.5V20h13V9.5M10 20v-5.5h4V20"),
  tabMenu: drawing("M5 3.5v5a2.75 2.75 0 0 0 5.5 0v-5M7.75 3.5v17M18 20.5v-17c-2.2 1-3.5 4.6-3.5 10H18"),
  tabOrders: drawing("M5.5 8h13l1 12.5h-15zM9 10.5V6.8a3 3 0 0 1 6 0v3.7"),
  tabPerks: drawing("m12 3.5 2.6 5.4 5.9.8-4.3 4.1 1.1 5.9-5.3-2.9-5.3 2.9 1.1-5.9-4.3-4.1 5.9-.8z"),
  tabMore: drawing("M4 7h16M4 12h16M4 17h16"),

  uberLogo: drawing("M9 6h5v4.5l1.5-1 1.5 1V6h5v12H9zM1 8.2h6v1.6H1zm2 3h4v1.6H3zm-2 3h6v1.6H1z"),
} satisfies Record<string, Drawing>;

/**
 * `satisfies` checks the entries without widening the keys to `string`, so this is a union of the
 * exact names.
 */
export type IconName = keyof typeof icons;

/** Fills the path, and strokes it where the icon is drawn with a stroke. */
function drawing(path: string): Drawing {
  return function Drawing(props: DrawingProps) {
    // The path sets no colour and inherits `fill` and `stroke` from the `Svg`. The tab icons are
    // mostly open lines, so they need a `stroke` and a `fill` of "none" to show as lines.
    return (
      <Svg viewBox="0 0 24 24" strokeLinecap="round" strokeLinejoin="round" strokeWidth={1.6} {...props}>
        <Path d={path} />
      </Svg>
    );
  };
}
