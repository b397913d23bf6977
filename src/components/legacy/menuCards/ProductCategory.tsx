/*
 * Draws a category's heading, its description if a flag allows it, and a ProductListItem for each
 * product. It also ties the category to its campaign: the impression is logged from here, while
 * the click callback is handed down to the items. A category without products draws nothing and
 * reports no impression.
 */
import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { Body, Box, H4, HeadingWithFlameHighlights } from "@/components/legacy";
import { MENU_CATEGORY_COLOURS, MENU_CATEGORY_FLAME_COLOURS } from "@/constants";
import type { MergedCategory } from "@/stores/content/mergeCategories";
import { useBrazeImpression } from "@/stores/content/useBrazeImpression";
import { useFeature } from "@/stores/flags/useFeature";
import type { Product } from "@/stores/menu/Product";
import { ProductListItem } from "./ProductListItem";

export type ProductCategoryProps = {
  /**
   * Widened to any node, so that a caller such as AlcoholProductCategory can put its own
   * description in.
   */
  category: Omit<MergedCategory, "description"> & { description?: ReactNode };
  viewProduct: (product: Product) => void;
};

/** One category in the older look: a coloured heading over two columns of cards. */
export const ProductCategory = observer(function ProductCategory({
  category,
  viewProduct,
}: ProductCategoryProps) {
  const showsDescription = useFeature("menu-category-descriptions");
  const { name, handle, description, products, brazeLogClick } = category;
  const hasProducts = products.length > 0;

  // Stands above the early return because hooks must run in the same order at each render. An
  // empty category passes undefined, since there is nothing on screen to be seen.
  useBrazeImpression({ brazeLogImpression: hasProducts ? category.brazeLogImpression : undefined });

  if (!hasProducts) return null;
  // A handle without colours of its own gets the default ones. The left margin here and the right
  // padding of each item make even gaps.
  return (
    <Box>
      <Box mb="18px" mx="18px">
        <HeadingWithFlameHighlights
          backgroundColor={MENU_CATEGORY_COLOURS[handle] ?? MENU_CATEGORY_COLOURS.default}
          color="white"
          flameDecalColor={MENU_CATEGORY_FLAME_COLOURS[handle] ?? MENU_CATEGORY_FLAME_COLOURS.default}
          heading={name}
          headingLevel={H4}
          padding={{ py: "18px", pl: "18px", pr: 4 }}
        />
        {showsDescription && !!description && (
          <Body mt={1} textAlign="left" variant={4}>
            {description}
          </Body>
        )}
      </Box>
      <Box flexDirection="row" flexWrap="wrap" ml="18px">
        {products.map((product) => (
          <ProductListItem
            brazeLogClick={brazeLogClick}
            key={product.id}
            product={product}
            viewProduct={viewProduct}
          />
        ))}
      </Box>
    </Box>
  );
});
