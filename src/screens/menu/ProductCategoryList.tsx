/*
 * Turns the categories into sections and draws them in a virtualized list inside the bottom sheet.
 * The measurement hook works out heights and offsets from off-list copies of headings and tiles
 * and from what the list itself draws; the list uses them for its layout, and the scrolling hook
 * to reach a category and to report the one on top. Both need the drawn heights to match the
 * computed ones, so the separators are constants shared by the two. Callbacks and elements are
 * memoized, because a changed one makes the list draw its rows again.
 */
import { BottomSheetSectionList } from "@gorhom/bottom-sheet";
import { createContext, memo, type ReactNode, type Ref, use, useCallback, useMemo } from "react";
import { View } from "react-native";
import { AlcoholProductCategory } from "@/components/legacy/menuCards/AlcoholProductCategory";
import { LoadingView } from "@/components/menu/LoadingView";
import { MODAL_CONTENT_BACKGROUND_COLOR } from "@/components/ui/ModalSheet/constants";
import { CategoryHeader } from "./CategoryHeader";
import type { NamedCategory } from "./categoryNavigationReducer";
import { createMenuSections, type MenuRow, type MenuSection } from "./createMenuSections";
import { getSourceProduct } from "./groupMenuItems";
import { MeasurementTile, ProductRow, type TileBehaviour } from "./ProductRow";
import { type CategoryListHandle, useCategoryScrolling } from "./useCategoryScrolling";
import type { ListedCategory } from "./useMenuCategories";
import { useSectionListMeasurement } from "./useSectionListMeasurement";

/**
 * Drawn as a margin below each row but a section's last, and also given to the measurement. Three
 * rows have gaps of 40, 40 and 0, so they take three row heights plus 80.
 */
const ROW_SEPARATOR_HEIGHT = 40;
/**
 * Drawn as a section's footer. A change here reaches both the drawing and the computed offsets.
 */
const SECTION_SEPARATOR_HEIGHT = 24;
const ROWS_AT_A_TIME = 8;
/**
 * Counts the visible screen too: one, with three above it and three below.
 */
const SCREENS_DRAWN = 7;
/** With three screens drawn ahead, a scroll leaves time to draw several rows at once. Close to their end it waits for none. */
const BATCHING_MS = 200;
/**
 * Outside the component, so that the list gets the same object on every draw.
 */
const LIST_STYLE = { backgroundColor: MODAL_CONTENT_BACKGROUND_COLOR };

type InSection = { section: MenuSection };

type ProductCategoryListProps = TileBehaviour & {
  ref?: Ref<CategoryListHandle>;
  /**
   * While true, a placeholder takes the list's place and the list is not mounted.
   */
  isLoading: boolean;
  categories: readonly ListedCategory[];
  isDelivery: boolean;
  isDeliveryDiscountActive: boolean;
  hasVerifiedAge: boolean;
  onTopVisibleChanged(change: { visibleCategory: NamedCategory }): void;
  header?: ReactNode;
  featuredContent?: ReactNode;
  after?: ReactNode;
  showFeaturedSection?: boolean;
  /** The room left above the list. */
  scrollOffset?: number;
  timezone?: string | null;
};

/** The menu's body: each category's heading, and its products in rows of two. */
export const ProductCategoryList = memo(function ProductCategoryList({
  ref,
  isLoading,
  categories,
  viewProduct,
  getProductQuantity,
  isDelivery,
  isDeliveryDiscountActive,
  hasVerifiedAge,
  onTopVisibleChanged,
  header,
  featuredContent,
  after,
  showFeaturedSection = false,
  scrollOffset = 0,
  timezone = null,
}: ProductCategoryListProps) {
  // The discount counts only for a delivery, so switching it on or off during a pickup leaves the
  // sections as they are.
  const hasDeliveryDiscount = isDelivery && isDeliveryDiscountActive;
  const sections = useMemo(
    () => createMenuSections(categories, { showFeaturedSection, hasVerifiedAge, hasDeliveryDiscount }),
    [categories, showFeaturedSection, hasVerifiedAge, hasDeliveryDiscount],
  );

  // Used for the real headings and for the measured ones, so that both come out equally high.
  const renderHeading = useCallback(
    (section: MenuSection) => <SectionHeading section={section} viewProduct={viewProduct} />,
    [viewProduct],
  );
  const renderMeasurementHeader = useCallback(
    (section: MenuSection) => renderHeading(withoutImpression(section)),
    [renderHeading],
  );

  // Each section has one row height, taken from a tile that stands for its highest, so the rows'
  // positions can be computed without drawing them.
  const { getItemLayout, getRowHeight, sectionOffsets, isMeasured, MeasurementLayer, ListHeader, measure } =
    useSectionListMeasurement({
      sections,
      renderMeasurementHeader,
      renderMeasurementItem,
      listHeaderComponent: header,
      itemSeparatorHeight: ROW_SEPARATOR_HEIGHT,
      sectionSeparatorHeight: SECTION_SEPARATOR_HEIGHT,
    });

  // Not ready while loading, when there is no list to scroll, nor before measuring, when the
  // offsets aren't known.
  const { sectionList, onScroll } = useCategoryScrolling({
    ref,
    sections,
    sectionOffsets,
    isReady: isMeasured && !isLoading,
    onTopVisibleChanged,
  });

  // All that the list is given stays the same until it has to draw its rows again.
  const renderRow = useCallback(
    ({ item, index, section }: InSection & { item: MenuRow; index: number }) =>
      section.type === "featured" ? (
        measure("item", section, <View className="pt-4">{featuredContent}</View>)
      ) : (
        <ProductRow
          categoryName={section.category.name}
          gapBelow={index < section.data.length - 1 ? ROW_SEPARATOR_HEIGHT : 0}
          getProductQuantity={getProductQuantity}
          height={getRowHeight(section)}
          row={item}
          viewProduct={viewProduct}
        />
      ),
    [featuredContent, getProductQuantity, getRowHeight, measure, viewProduct],
  );
  // The heading goes through measure where it is drawn, too, so its real height can reach the
  // layout.
  const renderSectionHeader = useCallback(
    ({ section }: InSection) => measure("header", section, renderHeading(section)),
    [measure, renderHeading],
  );
  // The last section gets no gap. It is recognized by identity, so this has to be made again with
  // every new array of sections.
  const renderSectionFooter = useCallback(
    ({ section }: InSection) =>
      section === sections.at(-1) ? null : <View style={{ height: SECTION_SEPARATOR_HEIGHT }} />,
    [sections],
  );
  const listFooter = useMemo(() => <View>{after}</View>, [after]);

  return (
    <View className="flex-1">
      <View style={{ height: scrollOffset }} />
      {isLoading ? (
        <LoadingView />
      ) : (
        <TimezoneContext value={timezone}>
          {MeasurementLayer}
          <BottomSheetSectionList<MenuRow, MenuSection>
            getItemLayout={getItemLayout}
            initialNumToRender={ROWS_AT_A_TIME}
            keyExtractor={getRowKey}
            ListFooterComponent={listFooter}
            ListHeaderComponent={ListHeader}
            maxToRenderPerBatch={ROWS_AT_A_TIME}
            onScroll={onScroll}
            ref={sectionList}
            removeClippedSubviews={false}
            renderItem={renderRow}
            renderSectionFooter={renderSectionFooter}
            renderSectionHeader={renderSectionHeader}
            sections={sections}
            stickySectionHeadersEnabled={false}
            style={LIST_STYLE}
            testID="menu-list"
            updateCellsBatchingPeriod={BATCHING_MS}
            windowSize={SCREENS_DRAWN}
          />
        </TimezoneContext>
      )}
    </View>
  );
});

/** The restaurant's, which only headings ask for: another restaurant often has the same menu. */
const TimezoneContext = createContext<string | null>(null);

type SectionHeadingProps = Pick<ProductCategoryListProps, "viewProduct"> & { section: MenuSection };

const SectionHeading = memo(function SectionHeading({ section, viewProduct }: SectionHeadingProps) {
  // Read from context and not passed through renderHeading: a new timezone then draws the headings
  // again but leaves the list's callbacks, and the measurement built on them, unchanged.
  const timezone = use(TimezoneContext);
  // The featured section has no heading, as its content is drawn as a row.
  if (section.type === "featured") return null;
  const { category, description, requiresAgeVerification } = section;
  // Until the age is verified, this one component stands for the category. It takes source
  // products, so the menu items are converted first, and it can be told false outright because
  // this branch is only reached then.
  if (requiresAgeVerification) {
    return (
      <AlcoholProductCategory
        category={{ ...category, products: category.products.map(getSourceProduct) }}
        hasVerifiedAge={false}
        viewProduct={(product) => viewProduct(product, category.name)}
      />
    );
  }
  // Only a category with a daypart is given the timezone, so the others' props don't change with
  // the restaurant.
  return (
    <View className="py-4">
      <CategoryHeader
        category={category}
        description={description}
        timezone={category.daypart ? timezone : undefined}
      />
    </View>
  );
});

/**
 * Gives false for the featured section, which React draws as nothing. That row has no tiles to
 * stand for it, so renderRow measures its real content.
 */
function renderMeasurementItem(section: MenuSection): ReactNode {
  return section.type === "category" && <MeasurementTile products={section.category.products} />;
}

function getRowKey(row: MenuRow, position: number): string {
  // Products 12 and 15 make "12-15". A row without products joins to an empty string and takes its
  // position instead, as in "placeholder-0".
  return row.map(({ id }) => id).join("-") || `placeholder-${position}`;
}

/** Nobody sees a heading that is only measured. */
function withoutImpression(section: MenuSection): MenuSection {
  // A section with nothing to remove is returned as it is. Otherwise a copy is changed, because
  // the list draws the same section and its heading still needs the callback.
  if (section.type === "featured" || !section.category.brazeLogImpression) return section;
  return { ...section, category: { ...section.category, brazeLogImpression: undefined } };
}
