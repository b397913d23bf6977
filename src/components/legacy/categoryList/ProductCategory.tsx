import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { BodyExtraSmall, Box, HeadingWithFlameHighlights, TitleH6 } from "@/components/legacy";
import { MENU_CATEGORY_COLOURS, MENU_CATEGORY_FLAME_COLOURS } from "@/constants";
import { useBrazeImpression } from "@/stores/content/useBrazeImpression";
import { useFeature } from "@/stores/flags/useFeature";
import { type Category, DESCRIPTION } from "./sections";

type ProductCategoryProps = {
  category: Category;
  description?: ReactNode;
  /** Without one the description is as high as its text. */
  descriptionHeight?: number;
};

/** The heading of a section. Its namesake in `menuCards` draws the products too. */
export const ProductCategory = observer(function ProductCategory({
  category,
  description,
  descriptionHeight,
}: ProductCategoryProps) {
  const showsDescription = useFeature("menu-category-descriptions");
  const hasProducts = category.products.length > 0;

  useBrazeImpression({ brazeLogImpression: hasProducts ? category.brazeLogImpression : undefined });

  if (!hasProducts) return null;
  return (
    <Box pt={2} px="18px">
      <HeadingWithFlameHighlights
        backgroundColor={MENU_CATEGORY_COLOURS[category.handle] ?? MENU_CATEGORY_COLOURS.default}
        color="flameGrillBlack"
        flameDecalColor={MENU_CATEGORY_FLAME_COLOURS[category.handle] ?? MENU_CATEGORY_FLAME_COLOURS.default}
        heading={category.name}
        headingLevel={TitleH6}
        margin={{ mb: "18px" }}
        padding={{ py: "7.75px", pl: 1, pr: 4 }}
      />
      {showsDescription && !!description && (
        <BodyExtraSmall
          color="newTextSecondary"
          height={descriptionHeight || undefined}
          mb={2}
          // As the height was guessed: the style's own lines would be cut off.
          style={{ lineHeight: DESCRIPTION.lineHeight }}
        >
          {description}
        </BodyExtraSmall>
      )}
    </Box>
  );
});
