import { computed } from "mobx";
import { observer } from "mobx-react-lite";
import { memo, useMemo } from "react";
import { FoodTile } from "@/components/ui/FoodTile";
import { Grid } from "@/components/ui/Grid";
import type { MenuRow } from "./createMenuSections";
import type { MenuItem } from "./groupMenuItems";

export type TileBehaviour = {
  viewProduct(product: MenuItem, categoryName: string): void;
  /** The count on a tile. It may read stores. */
  getProductQuantity?(product: MenuItem): number;
};

type ProductRowProps = TileBehaviour & {
  row: MenuRow;
  categoryName: string;
  height?: number;
  gapBelow: number;
};

export const ProductRow = memo(function ProductRow({ row, height, gapBelow, ...tile }: ProductRowProps) {
  return (
    <Grid style={{ height, marginBottom: gapBelow }}>
      {row.map((product) => (
        <ProductTile key={`${product.id}-${product.name}`} product={product} {...tile} />
      ))}
    </Grid>
  );
});

const ProductTile = observer(function ProductTile({
  product,
  categoryName,
  viewProduct,
  getProductQuantity,
}: TileBehaviour & { product: MenuItem; categoryName: string }) {
  // Every change of the cart asks for the count again, but only a new count draws the tile.
  const quantity = useMemo(
    () => computed(() => getProductQuantity?.(product) ?? 0),
    [getProductQuantity, product],
  );
  return (
    <FoodTile
      {...describe(product)}
      imageSource={product.image}
      isAvailable={product.isAnySizeAvailable}
      onPress={() => viewProduct(product, categoryName)}
      quantity={quantity.get()}
      testID={`food-tile-${product.id}`}
    />
  );
});

/** As high as the highest of these products' tiles: it has the longest of each of their texts, and no picture. */
export const MeasurementTile = observer(function MeasurementTile({
  products,
}: {
  products: readonly MenuItem[];
}) {
  const tiles = products.map(describe);
  return (
    <FoodTile
      calories={findLongest(tiles.map(({ calories }) => calories))}
      // They stand in one row, which is as high with one as with all.
      dietaryTags={findLongest(tiles.map(({ dietaryTags }) => dietaryTags))?.slice(0, 1)}
      name={findLongest(tiles.map(({ name }) => name)) ?? ""}
      price={findLongest(tiles.map(({ price }) => price))}
    />
  );
});

function describe(product: MenuItem) {
  const { formattedPrice } = product.prices;
  return {
    name: product.groupName || product.name,
    price: product.hasVariablePrice ? `From ${formattedPrice}` : formattedPrice,
    calories: product.formattedKilojoules ?? "",
    dietaryTags: product.formattedDietaryPreferencesList,
  };
}

function findLongest<Value extends { length: number }>(values: Value[]): Value | undefined {
  return values.sort((one, other) => other.length - one.length)[0];
}
