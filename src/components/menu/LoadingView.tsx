/*
 * Composes a heading-like block and four larger ones from placeholder shapes, with fixed sizes and
 * no state.
 */
import { View } from "react-native";
import { Rect } from "react-native-svg";
import { PlaceholderLoadingView } from "@/components/legacy";

/** Stands in for the menu until there is one. */
export function LoadingView() {
  // `accessible` makes the whole group one element, so a screen reader meets a single progress bar
  // and not five blocks.
  return (
    <View accessibilityLabel="Loading the menu" accessibilityRole="progressbar" accessible className="px-4">
      <PlaceholderLoadingView height={80} viewBoxHeight={80} viewBoxWidth={400}>
        <Rect height={40} width={200} x={100} y={30} />
      </PlaceholderLoadingView>
      <MenuPlaceholder />
      <MenuPlaceholder />
      <MenuPlaceholder />
      <MenuPlaceholder />
    </View>
  );
}

/**
 * The shape is taller than its view box of 130: it starts at 5 and fills the rest, so the gap
 * between blocks is at the top.
 */
function MenuPlaceholder() {
  return (
    <PlaceholderLoadingView height={130} viewBoxHeight={130} viewBoxWidth={380}>
      <Rect height={400} width={380} x={0} y={5} />
    </PlaceholderLoadingView>
  );
}
