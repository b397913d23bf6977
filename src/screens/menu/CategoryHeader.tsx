/*
 * Draws a category's title, daypart and description, and hands its impression callback to a shared
 * hook. A category without products draws nothing and gives the hook no callback.
 */
import { memo, type ReactNode } from "react";
import { MenuCategory } from "@/components/ui/MenuCategory";
import { useBrazeImpression } from "@/stores/content/useBrazeImpression";
import type { ListedCategory } from "./useMenuCategories";

type CategoryHeaderProps = { category: ListedCategory; description?: ReactNode; timezone?: string | null };

/** A category's heading. A campaign that made or changed the category learns that it was seen. */
export const CategoryHeader = memo(function CategoryHeader({
  category,
  description = null,
  timezone = null,
}: CategoryHeaderProps) {
  const hasProducts = category.products.length > 0;

  // Must stay above the early return: React needs the same hooks in each render, also when
  // products come or go.
  useBrazeImpression({ brazeLogImpression: hasProducts ? category.brazeLogImpression : undefined });

  if (!hasProducts) return null;
  return (
    <MenuCategory
      daypart={category.daypart}
      description={description}
      timezone={timezone}
      title={category.name}
    />
  );
});
