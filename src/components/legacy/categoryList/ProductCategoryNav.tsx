/*
 * Draws a horizontal row of category tabs and scrolls it until the caller's visible category
 * stands at the left inset. The pills' layout events store their scroll positions, and both a
 * change of visibleCategory and the layout of the selected pill lead to the same scroll. A press
 * is tracked and handed to the caller but selects nothing by itself, so the caller has to pass the
 * name back as visibleCategory.
 */
import { useEffect, useRef } from "react";
import { ScrollView } from "react-native";
import { Rect } from "react-native-svg";
import { BodySmallSemi, Box, PlaceholderLoadingView, TouchableOpacity } from "@/components/legacy";
import { ANALYTICS_EVENTS } from "@/constants";
import { useEffectEvent } from "@/hooks/useEffectEvent";
import { analytics } from "@/services/analytics";

const INSET = 18;

type ProductCategoryNavProps = {
  isLoading: boolean;
  /** Their names. */
  categories: readonly string[];
  onCategoryNavPress: (name: string) => void;
  visibleCategory?: string | null;
};

/** A bar of pills in the older look, for the catalogue. It keeps the dark one in view. */
export function ProductCategoryNav({
  isLoading,
  categories,
  onCategoryNavPress,
  visibleCategory = null,
}: ProductCategoryNavProps) {
  const bar = useRef<ScrollView>(null);
  // Kept in a ref, since a new measurement needs no render. Two categories of the same name share
  // one entry, the one measured last.
  const offsets = useRef(new Map<string | null, number>());

  // A name without a measured pill, null included, scrolls to the start.
  const scrollToPill = useEffectEvent((name: string | null) =>
    bar.current?.scrollTo({ x: offsets.current.get(name) ?? 0, y: 0, animated: true }),
  );
  useEffect(() => {
    scrollToPill(visibleCategory);
  }, [visibleCategory]);

  const handlePress = (name: string) => {
    analytics.track(ANALYTICS_EVENTS.MENU_CATEGORY_NAVIGATION_CLICKED, { category: name });
    onCategoryNavPress(name);
  };

  if (isLoading) return <Skeleton />;
  return (
    <Box bg="newBackgroundPrimary" pb={1} pt="6px">
      <ScrollView
        contentContainerStyle={{ paddingHorizontal: INSET, gap: 18 }}
        accessibilityRole="tablist"
        horizontal
        ref={bar}
        showsHorizontalScrollIndicator={false}
      >
        {categories.map((name, index) => {
          const isVisible = name === visibleCategory;
          return (
            <Box
              accessibilityRole="tab"
              aria-selected={isVisible}
              as={TouchableOpacity}
              bg={isVisible ? "flameGrillBlack" : "newBackgroundSecondary"}
              borderRadius="80px"
              key={`${index}-${name}`}
              onLayout={({ nativeEvent }) => {
                // Takes off the left padding, so that the pill comes to rest at the inset and not
                // against the edge: x 118 is stored as 100.
                offsets.current.set(name, nativeEvent.layout.x - INSET);
                // The effect can run before the pills are measured, so the selected pill scrolls
                // again once its place is known.
                if (isVisible) scrollToPill(name);
              }}
              onPress={() => handlePress(name)}
              px={1}
              py="6px"
            >
              <BodySmallSemi
                color={isVisible ? "freshWhite" : "newTextSecondary"}
                testID={`CategoryNav_${name}`}
              >
                {name}
              </BodySmallSemi>
            </Box>
          );
        })}
      </ScrollView>
    </Box>
  );
}

function Skeleton() {
  return (
    <Box bg="newBackgroundPrimary" pb="18px" pt="6px" px={INSET}>
      <PlaceholderLoadingView height={19} viewBoxHeight={19} viewBoxWidth={400}>
        {[0, 110, 220].map((x) => (
          <Rect height={19} key={x} width={100} x={x} />
        ))}
      </PlaceholderLoadingView>
    </Box>
  );
}
