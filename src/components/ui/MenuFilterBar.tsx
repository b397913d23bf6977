import { type ComponentProps, Fragment, memo, useEffect, useRef } from "react";
import { type LayoutRectangle, View } from "react-native";
import { Icon } from "./Icon";
import { Pill } from "./Pill";
import { Pressable } from "./Pressable";
import { type SidewaysScroller, SidewaysScrollView } from "./SidewaysScrollView";
import { Text } from "./Text";

/** How far from the row's ends the selected pill comes to rest. */
const EDGE = 16;
/** While the menu flies past several categories, the row waits for the last. */
const SCROLL_DELAY_MS = 100;

type MenuFilterBarProps = {
  filters?: readonly { id: string; label: string }[];
  /** The `id` of the selected pill. */
  selectedFilter?: string | null;
  onFilterPress: (id: string) => void;
  /** With it, a filter button stands first in the row. */
  onFilterIconPress?: (() => void) | null;
  /** With it, "More" stands last in the row. */
  onMorePress?: (() => void) | null;
  showMoreButton?: boolean;
  testID?: string;
};

/** The menu's row of categories. It keeps the selected one in view. */
export function MenuFilterBar({
  filters = [],
  selectedFilter,
  onFilterPress,
  onFilterIconPress,
  onMorePress,
  showMoreButton = true,
  testID,
}: MenuFilterBarProps) {
  const scrollView = useRef<SidewaysScroller>(null);
  const row = useRef({ offset: 0, width: 0, pills: new Map<string, LayoutRectangle>() }).current;

  const isFirstSelected = selectedFilter === filters[0]?.id;

  useEffect(() => {
    if (!selectedFilter) return;
    const timer = setTimeout(() => {
      const pill = row.pills.get(selectedFilter);
      const x = pill && row.width > 0 ? findOffsetShowing(pill, row) : undefined;
      if (x === undefined) return;
      // The first pill brings the filter button back into view with it.
      scrollView.current?.scrollTo({ x: isFirstSelected ? 0 : Math.max(0, x), animated: true });
    }, SCROLL_DELAY_MS);
    return () => clearTimeout(timer);
  }, [selectedFilter, isFirstSelected, row]);

  return (
    <View className="rounded-t-3xl bg-warm-white-2 pt-2.5" testID={testID}>
      <SidewaysScrollView
        contentContainerStyle={{ alignItems: "center", gap: 12, paddingHorizontal: EDGE, minHeight: 48 }}
        onLayout={({ nativeEvent }) => {
          row.width = nativeEvent.layout.width;
        }}
        onScroll={({ nativeEvent }) => {
          row.offset = nativeEvent.contentOffset.x;
        }}
        ref={scrollView}
        scrollEventThrottle={16}
        showsHorizontalScrollIndicator={false}
      >
        {onFilterIconPress && (
          <FilterButton onPress={onFilterIconPress} testID={testID && `${testID}-filter-icon`} />
        )}
        {/* A browser reports no layout for a pill that only moved, so another row gets new pills. */}
        <Fragment key={[!!onFilterIconPress, ...filters.map(({ label }) => label)].join()}>
          {filters.map(({ id, label }) => (
            <FilterPill
              id={id}
              key={id}
              label={label}
              onPress={onFilterPress}
              places={row.pills}
              selected={id === selectedFilter}
              testID={testID && `${testID}-pill-${id}`}
            />
          ))}
        </Fragment>
        {showMoreButton && onMorePress && (
          <Pressable
            accessibilityLabel="Show more filters"
            accessibilityRole="button"
            className="h-12 flex-row items-center gap-1"
            onPress={onMorePress}
            testID={testID && `${testID}-more-button`}
          >
            <Text className="text-base font-semibold">More</Text>
            <Icon name="keyboardArrowDown" />
          </Pressable>
        )}
      </SidewaysScrollView>
      <View className="h-4.5 border-b border-warm-white-4" />
    </View>
  );
}

const FilterButton = memo(function FilterButton({
  onPress,
  testID,
}: {
  onPress: () => void;
  testID?: string;
}) {
  return (
    <Pressable
      accessibilityLabel="Open filters"
      accessibilityRole="button"
      className="h-9 justify-center"
      hitSlop={6}
      onPress={onPress}
      testID={testID}
    >
      <Icon height={33} name="preferences" width={33} />
    </Pressable>
  );
});

type FilterPillProps = Omit<ComponentProps<typeof Pill>, "onPress"> & {
  id: string;
  onPress: (id: string) => void;
  /** Takes the place of this one. */
  places: Map<string, LayoutRectangle>;
};

/** When another one is selected, as often while the guest scrolls the menu, only two are drawn again. */
const FilterPill = memo(function FilterPill({ id, onPress, places, ...pill }: FilterPillProps) {
  return (
    <View onLayout={({ nativeEvent }) => places.set(id, nativeEvent.layout)}>
      <Pill {...pill} onPress={() => onPress(id)} />
    </View>
  );
});

/** Nothing for a pill that is in view already. */
function findOffsetShowing(
  pill: LayoutRectangle,
  row: { offset: number; width: number },
): number | undefined {
  const right = pill.x + pill.width;
  if (right > row.offset + row.width - EDGE) return right - row.width + EDGE;
  if (pill.x < row.offset + EDGE) return pill.x - EDGE;
  return undefined;
}
