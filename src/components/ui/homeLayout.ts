import {
  calculateSheetHeight,
  ORDER_PICKER_COMPACT,
  ORDER_PICKER_EXPANDED,
  TAB_BAR_CONTENT,
} from "@/constants";

/** How the home tab shares the screen between the hero and the sheet that rests below it. */
export const LAYOUT_CONSTANTS = {
  /** The hero's greatest height in portrait, as a multiple of the screen's width. */
  HERO_MAX_RATIO_WITH_ORDERS: 1.3,
  HERO_MAX_RATIO_WITHOUT_ORDERS: 1.2,
  ORDER_PICKER_EXPANDED,
  ORDER_PICKER_COMPACT,
  TAB_BAR_CONTENT,
  /** What stays in sight of the sheet on a small screen. */
  MIN_SHEET_HEIGHT: 90,
  /** How far the hero runs on under the sheet's rounded top. */
  SHEET_OVERLAP: 20,
  /** As a share of the available height. */
  LANDSCAPE_MAX_HERO_RATIO: 0.8,
  GRADIENT_RATIO_OF_WIDTH: 350 / 393,
  ORDER_PICKER_PADDING: 32,
  /** Above and below the headline. */
  IDEAL_TOP_GAP: 100,
  IDEAL_BOTTOM_GAP: 90,
  /** Between the reorder carousel and the sheet. */
  CAROUSEL_GAP: 16,
} as const;

type ScreenSize = { screenWidth: number; screenHeight: number };
export type HomeContents = {
  hasRecentOrders: boolean;
  /** Of what floats over the sheet's foot. */
  footerHeight?: number;
};
type HeroSpace = ScreenSize & HomeContents & { availableHeight: number };
export type HomeScreenMetrics = ScreenSize & HomeContents & { topSafeArea: number; bottomSafeArea: number };

export function calculateMaxHeroHeight(space: HeroSpace): number {
  const { LANDSCAPE_MAX_HERO_RATIO, HERO_MAX_RATIO_WITH_ORDERS, HERO_MAX_RATIO_WITHOUT_ORDERS } =
    LAYOUT_CONSTANTS;
  if (isLandscape(space)) return space.availableHeight * LANDSCAPE_MAX_HERO_RATIO;
  return (
    space.screenWidth * (space.hasRecentOrders ? HERO_MAX_RATIO_WITH_ORDERS : HERO_MAX_RATIO_WITHOUT_ORDERS)
  );
}

export function calculateRestSheetHeight(space: HeroSpace): number {
  const { availableHeight, footerHeight = 0 } = space;
  return Math.max(
    availableHeight - calculateMaxHeroHeight(space),
    LAYOUT_CONSTANTS.MIN_SHEET_HEIGHT + footerHeight,
  );
}

export function calculateGradientHeight(hero: ScreenSize & { heroVisualHeight: number }): number {
  const { GRADIENT_RATIO_OF_WIDTH, HERO_MAX_RATIO_WITHOUT_ORDERS } = LAYOUT_CONSTANTS;
  const portraitWidth = hero.heroVisualHeight / HERO_MAX_RATIO_WITHOUT_ORDERS;
  const width = isLandscape(hero) ? Math.min(hero.screenWidth, portraitWidth) : hero.screenWidth;
  return width * GRADIENT_RATIO_OF_WIDTH;
}

export function calculateHomeLayout(metrics: HomeScreenMetrics) {
  const { screenHeight, topSafeArea, bottomSafeArea } = metrics;
  const { SHEET_OVERLAP, ORDER_PICKER_PADDING, CAROUSEL_GAP, IDEAL_TOP_GAP, IDEAL_BOTTOM_GAP } =
    LAYOUT_CONSTANTS;
  const availableHeight = calculateSheetHeight(
    screenHeight,
    topSafeArea,
    bottomSafeArea,
    ORDER_PICKER_EXPANDED,
  );
  const sheetHeight = calculateRestSheetHeight({ ...metrics, availableHeight });
  const heroVisualHeight = availableHeight - sheetHeight;
  const contentTopOffset = topSafeArea + ORDER_PICKER_EXPANDED;

  return {
    sheetHeight,
    sheetBottomSnapPoint: sheetHeight,
    sheetTopSnapPoint: availableHeight - ORDER_PICKER_PADDING,
    heroContainerHeight: contentTopOffset + heroVisualHeight + SHEET_OVERLAP,
    heroContainerTop: -topSafeArea,
    /** The band between the order-type picker and the resting sheet. */
    heroVisualHeight,
    contentTopOffset,
    carouselBottom: SHEET_OVERLAP + CAROUSEL_GAP,
    idealTopGap: IDEAL_TOP_GAP,
    idealBottomGap: IDEAL_BOTTOM_GAP,
    orderPickerExpandedHeight: ORDER_PICKER_EXPANDED,
    orderPickerCompactHeight: ORDER_PICKER_COMPACT,
    /** Between the order-type picker and the tab bar. */
    availableHeight,
    topSafeArea,
    bottomSafeArea,
  };
}

function isLandscape({ screenWidth, screenHeight }: ScreenSize): boolean {
  return screenWidth > screenHeight;
}
