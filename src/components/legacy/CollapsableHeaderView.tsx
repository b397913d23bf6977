/*
 * Lays a header bar, a back button and end content over a page's content. The scroll view and the
 * collapsing header share one scroll position, which drives the header's height and fades without
 * rendering the component again. The content starts below the header because a matching space is
 * kept above it. Without a full header, the bar simply stays in place.
 */
import type { ReactNode } from "react";
import { RefreshControl, View } from "react-native";
import Animated, {
  interpolate,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
} from "react-native-reanimated";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { BackButton } from "./BackButton";
import { HeaderScrollView, type ScrollContentProps } from "./HeaderScrollView";
import { colors } from "./theme";
import { useFadeIn } from "./useFadeIn";

const FULL_HEIGHT = 300;
const BAR_HEIGHT = 70;
/**
 * The scroll offsets over which the header collapses, 0 to 230. Its height falls by the same 230,
 * from 300 to 70, so it shrinks one unit for each unit scrolled.
 */
const COLLAPSE_RANGE = [0, FULL_HEIGHT - BAR_HEIGHT];

type CollapsableHeaderViewProps = ScrollContentProps & {
  /** The bar: as a rule a `CollapsedNavHeader`. */
  collapsedHeader?: ReactNode;
  /** A tall header that shrinks to the bar as the content scrolls. */
  fullHeader?: ReactNode;
  /** Stands at the right end of the bar. */
  endContent?: ReactNode;
  /**
   * The back button is drawn only when this is given.
   */
  onBackPress?: () => void;
  useCloseButton?: boolean;
  /** Without it there is no refreshing, no care for the keyboard and no room at the end. */
  scrollable?: boolean;
  /**
   * False holds the content still but keeps the scroll view and its spacing, unlike `scrollable`.
   */
  isScrollEnabled?: boolean;
  /**
   * Lets short content grow to the height of the scroll view. It counts only when `scrollable` is
   * true.
   */
  isFullHeight?: boolean;
  /**
   * Pull to refresh is offered only when this is given.
   */
  onRefresh?: () => void;
  isRefreshing?: boolean;
  /** Without a full header: the bar stands below the status bar. */
  escapeTopSafeArea?: boolean;
};

/** Content under a floating header bar. */
export function CollapsableHeaderView({
  collapsedHeader,
  fullHeader,
  endContent,
  onBackPress,
  useCloseButton,
  scrollable = true,
  isScrollEnabled = true,
  isFullHeight,
  onRefresh,
  isRefreshing = false,
  escapeTopSafeArea,
  ...content
}: CollapsableHeaderViewProps) {
  const insets = useSafeAreaInsets();
  const scrollY = useSharedValue(0);
  // The bar, the back button and the end content share this box, which keeps them in line. A full
  // header starts at the very top, so the inset is then ignored.
  const bar = { top: escapeTopSafeArea && !fullHeader ? insets.top : 0, height: BAR_HEIGHT };
  // The space kept free above the content. With an inset of 44 and `escapeTopSafeArea` it is 44 +
  // 70 = 114; with a full header it is 300.
  const topSpace = fullHeader ? FULL_HEIGHT : bar.top + BAR_HEIGHT;

  // The header and the buttons follow the content in the tree so that they draw over it. The
  // refresh spinner is moved down by the same space, or the header would cover it.
  return (
    <View className="flex-1">
      {scrollable ? (
        <HeaderScrollView
          {...content}
          contentContainerStyle={isFullHeight && { flexGrow: 1 }}
          headerHeight={bar.top + BAR_HEIGHT}
          refreshControl={
            onRefresh && (
              <RefreshControl onRefresh={onRefresh} progressViewOffset={topSpace} refreshing={isRefreshing} />
            )
          }
          scrollEnabled={isScrollEnabled}
          scrollY={scrollY}
          topSpace={topSpace}
        />
      ) : (
        <View className="flex-1" style={{ marginTop: topSpace }}>
          {content.children}
        </View>
      )}
      {fullHeader ? (
        <CollapsingHeader collapsedHeader={collapsedHeader} fullHeader={fullHeader} scrollY={scrollY} />
      ) : (
        <View className="absolute inset-x-0" style={bar}>
          {collapsedHeader}
        </View>
      )}
      {onBackPress && (
        <View className="absolute left-0 justify-center px-4.5" style={bar}>
          <BackButton redirectTo={onBackPress} useCloseButton={useCloseButton} />
        </View>
      )}
      {!!endContent && (
        <View className="absolute right-0 flex-row items-center pr-4.5" style={bar}>
          {endContent}
        </View>
      )}
    </View>
  );
}

type CollapsingHeaderProps = {
  fullHeader: ReactNode;
  collapsedHeader: ReactNode;
  scrollY: SharedValue<number>;
};

/**
 * Lays the bar over the full header and swaps them by opacity. The outer view shrinks and clips,
 * while the inner one keeps its 300, so the full header is cut off rather than squeezed.
 */
function CollapsingHeader({ fullHeader, collapsedHeader, scrollY }: CollapsingHeaderProps) {
  // Clamping keeps the height at 300 when the content is pulled below its top and at 70 past an
  // offset of 230. Halfway, at 115, it is 185.
  const shrink = useAnimatedStyle(() => ({
    height: interpolate(scrollY.get(), COLLAPSE_RANGE, [FULL_HEIGHT, BAR_HEIGHT], "clamp"),
  }));
  // The full header drifts up as it fades: at an offset of 115 it is half transparent and 25
  // higher.
  const fadeOut = useAnimatedStyle(() => ({
    opacity: interpolate(scrollY.get(), COLLAPSE_RANGE, [1, 0], "clamp"),
    transform: [{ translateY: interpolate(scrollY.get(), COLLAPSE_RANGE, [0, -50], "clamp") }],
  }));
  const fadeIn = useFadeIn(scrollY, 80, 100);
  return (
    <>
      <Animated.View
        className="absolute inset-x-0 top-0 overflow-hidden"
        style={[{ backgroundColor: colors.background }, shrink]}
      >
        <Animated.View style={[{ height: FULL_HEIGHT }, fadeOut]}>{fullHeader}</Animated.View>
      </Animated.View>
      <Animated.View className="absolute inset-x-0 top-0" style={[{ height: BAR_HEIGHT }, fadeIn]}>
        {collapsedHeader}
      </Animated.View>
    </>
  );
}
