/*
 * Builds placeholder blocks from Section, as the real page does. The first mirrors the header of a
 * delivery: the same label, shapes for the time and the bar, and a gap as high as the state line,
 * so that little moves when the order arrives.
 */
import { useWindowDimensions } from "react-native";
import { Rect } from "react-native-svg";
import { Body, Box, PlaceholderLoadingView } from "@/components/legacy";
import { STATE_LINE_HEIGHT } from "./DeliveryHeaderSection";
import { SECTION_PADDING, Section } from "./Section";

/** The shapes of the status screen, while it has no order. */
export function LoadingView() {
  return (
    <Box aria-busy bg="backgroundLight" flex={1} overflow="hidden" testID="order-status-placeholder">
      <Section mt={0}>
        <Body color="grey600" variant={4}>
          Estimated Arrival
        </Body>
        <Shimmer height={60} width="40%" />
        <Shimmer height={30} />
        <Box height={STATE_LINE_HEIGHT} />
      </Section>
      <Section>
        <Shimmer height={200} />
      </Section>
      <Section>
        <Shimmer height={200} />
      </Section>
    </Box>
  );
}

/**
 * The bar is 12 lower than its box, with 6 above and below: a height of 60 gives a bar of 48.
 */
function Shimmer({ height, width = "100%" }: { height: number; width?: string }) {
  // The width inside the padding, so that the drawing keeps its scale: a window of 390 leaves 390
  // - 2 * 18 = 354.
  const fullWidth = useWindowDimensions().width - 2 * SECTION_PADDING;
  return (
    <PlaceholderLoadingView height={height} viewBoxHeight={height} viewBoxWidth={fullWidth}>
      <Rect height={height - 12} rx={4} width={width} y={6} />
    </PlaceholderLoadingView>
  );
}
