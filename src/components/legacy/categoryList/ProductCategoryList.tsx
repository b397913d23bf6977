/*
 * Draws the menu as a SectionList and lets a parent scroll it through a ref. Categories become
 * sections, and their computed layout tells the list where each part lies before it is drawn. A
 * section that requires age verification is drawn by its header, and its rows draw nothing. Scroll
 * requests share one timer that waits while loading.
 */
import { type ReactNode, type Ref, useEffect, useImperativeHandle, useMemo, useRef } from "react";
import { SectionList, View, type ViewToken } from "react-native";
import { Box } from "@/components/legacy";
import { LoadingView } from "@/components/menu/LoadingView";
import { colors } from "@/constants";
import { useEffectEvent } from "@/hooks/useEffectEvent";
import type { Product } from "@/stores/menu/Product";
import { AlcoholProductCategory } from "../menuCards/AlcoholProductCategory";
import { ProductListItem } from "../menuCards/ProductListItem";
import { ProductCategory } from "./ProductCategory";
import {
  type Category,
  type Circumstances,
  createSections,
  FOOTER_HEIGHT,
  layOutSections,
  ROW_HEIGHT,
  type Section,
} from "./sections";

/**
 * An entry counts as visible once 30% of it shows: for a row 200 high, that is 60.
 */
const VIEWABILITY = { itemVisiblePercentThreshold: 30 };
const RETRY_MS = 100;

type ScrollOptions = { jump?: boolean };

/** A request made while the list loads waits for it. */
export type ProductCategoryListHandle = {
  scrollToTop(options?: ScrollOptions): void;
  /** Takes the very record that the list was given. */
  scrollToCategory(category: Category, options?: ScrollOptions): void;
};

type ProductCategoryListProps = Circumstances & {
  isLoading: boolean;
  categories: readonly Category[];
  viewProduct: (product: Product) => void;
  onTopVisibleChanged: (top: { visibleCategory?: Category }) => void;
  before?: ReactNode;
  after?: ReactNode;
  ref?: Ref<ProductCategoryListHandle>;
};

/** The menu in its older look, for the catalogue. Its heights are fixed, so it can jump to what it hasn't drawn. */
export function ProductCategoryList({
  isLoading,
  categories,
  viewProduct,
  isDelivery,
  isDeliveryDiscountActive,
  hasVerifiedAge,
  onTopVisibleChanged,
  before,
  after,
  ref,
}: ProductCategoryListProps) {
  const list = useRef<SectionList<Product[], Section>>(null);
  // A ref, since it is read when the list asks for a layout and a change needs no render.
  const headerHeight = useRef(0);
  const sections = useMemo(
    () => createSections(categories, { hasVerifiedAge, isDelivery, isDeliveryDiscountActive }),
    [categories, hasVerifiedAge, isDelivery, isDeliveryDiscountActive],
  );
  const layout = useMemo(() => layOutSections(sections), [sections]);

  const whenLoaded = useWhenLoaded(isLoading);
  // The index comes from categories but is used on the sections, so createSections has to keep one
  // section per category, in the same order. A record that isn't in categories gives -1 and no
  // scroll. Item 0 here is the section's header.
  const scrollToSection = useEffectEvent((category: Category, animated: boolean) => {
    const sectionIndex = categories.indexOf(category);
    if (sectionIndex >= 0) list.current?.scrollToLocation({ sectionIndex, itemIndex: 0, animated });
  });
  // Set up before the loading view is returned, so a parent can ask for a scroll while there is no
  // list yet.
  useImperativeHandle(ref, () => ({
    scrollToTop: ({ jump } = {}) =>
      whenLoaded(1, () => list.current?.getScrollResponder()?.scrollTo({ x: 0, y: 0, animated: !jump })),
    scrollToCategory: (category, { jump } = {}) => whenLoaded(10, () => scrollToSection(category, !jump)),
  }));

  // With nothing visible there is no first entry, and the parent gets undefined.
  const reportTop = useEffectEvent(({ viewableItems }: { viewableItems: ViewToken[] }) =>
    onTopVisibleChanged({ visibleCategory: viewableItems[0]?.section?.category }),
  );

  if (isLoading) return <LoadingView />;
  return (
    <SectionList
      getItemLayout={(_, index) => {
        // The index runs over section headers, rows and footers alike. The height of the list's
        // own header is added here: with 120 measured, an entry at 300 lies at 420.
        const { length = 0, offset = 0 } = layout[index] ?? {};
        return { index, length, offset: headerHeight.current + offset };
      }}
      // The list also asks for the key of a section's header and footer, and hands over the section then.
      keyExtractor={(row: Product[] | Section) => (Array.isArray(row) ? row.map(keyOf).join("--") : row.key)}
      ListFooterComponent={<View>{after}</View>}
      ListHeaderComponent={
        <View
          onLayout={({ nativeEvent }) => {
            headerHeight.current = nativeEvent.layout.height;
          }}
        >
          {before}
        </View>
      }
      onViewableItemsChanged={reportTop}
      ref={list}
      renderItem={({ item, section }) =>
        section.requiresAgeVerification ? null : (
          <ProductRow category={section.category} products={item} viewProduct={viewProduct} />
        )
      }
      renderSectionFooter={() => <Box height={FOOTER_HEIGHT} />}
      renderSectionHeader={({ section: { category, description, ...section } }) =>
        section.requiresAgeVerification ? (
          <AlcoholProductCategory
            category={category}
            hasVerifiedAge={hasVerifiedAge}
            viewProduct={viewProduct}
          />
        ) : (
          <ProductCategory
            category={category}
            description={description}
            descriptionHeight={section.descriptionHeight}
          />
        )
      }
      sections={sections}
      stickySectionHeadersEnabled={false}
      style={{ backgroundColor: colors.newBackgroundPrimary }}
      viewabilityConfig={VIEWABILITY}
    />
  );
}

type ProductRowProps = Pick<ProductCategoryListProps, "viewProduct"> & {
  category: Category;
  products: Product[];
};

/**
 * The fixed height has to agree with the computed layout, or jumps land in the wrong place.
 */
function ProductRow({ category, products, viewProduct }: ProductRowProps) {
  return (
    // Each card keeps its gap on its right.
    <Box flexDirection="row" height={ROW_HEIGHT} ml="18px">
      {products.map((product) => (
        <ProductListItem
          brazeLogClick={category.brazeLogClick}
          key={keyOf(product)}
          product={product}
          viewProduct={viewProduct}
        />
      ))}
    </Box>
  );
}

/**
 * A row joins the keys of its products, as in 1-Quarter Chicken--2-Half Chicken.
 */
function keyOf({ id, name }: Product): string {
  return `${id}-${name}`;
}

/** Runs a task `delay` after the list has loaded. A newer task takes the place of one that waits. */
function useWhenLoaded(isLoading: boolean) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Reads the ref on unmount, so it stops whichever timer was set last.
  useEffect(() => () => clearTimeout(timer.current), []);

  // While loading it calls itself again after 100 ms with the same task. If loading ends 250 ms
  // after a request, the check at 300 sees it, and a delay of 10 runs the task at about 310. This
  // relies on useEffectEvent giving the isLoading of the latest render.
  const whenLoaded = useEffectEvent((delay: number, task: () => void): void => {
    clearTimeout(timer.current);
    timer.current = isLoading ? setTimeout(() => whenLoaded(delay, task), RETRY_MS) : setTimeout(task, delay);
  });
  return whenLoaded;
}
