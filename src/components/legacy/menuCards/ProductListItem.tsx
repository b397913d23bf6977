/*
 * Turns a menu product into the props of MenuItemCard, adding what the cart and the delivery store
 * know about it. As an observer it draws again when the observable values it reads change, such as
 * the quantity in the cart.
 */
import { observer } from "mobx-react-lite";
import { Box } from "@/components/legacy";
import type { Product } from "@/stores/menu/Product";
import { useRootStore } from "@/stores/RootStoreContext";
import { MenuItemCard } from "./MenuItemCard";

type ProductListItemProps = {
  product: Product;
  viewProduct: (product: Product) => void;
  brazeLogClick?: (() => void) | null;
};

/** A product's card in one half of a row. */
export const ProductListItem = observer(function ProductListItem({
  product,
  viewProduct,
  brazeLogClick,
}: ProductListItemProps) {
  const { CartStore, DeliveryStore } = useRootStore();

  // Runs after the card has tracked the press. The campaign's click is logged before the product
  // opens; a category without a campaign may pass null or nothing.
  const handlePress = () => {
    brazeLogClick?.();
    viewProduct(product);
  };

  // In a list 378 wide, the category's margin leaves 360, so each half is 180 and its card 162,
  // with gaps of 18. One available size is enough to sell the product, and one eligible size, even
  // another one, is enough for the discount. An empty groupName falls back to the name.
  return (
    <Box mb="18px" pr="18px" width="50%">
      <MenuItemCard
        formattedDietaryPreferencesList={product.formattedDietaryPreferencesList}
        formattedKilojoules={product.formattedKilojoules}
        formattedPrice={product.prices.formattedPrice}
        hasVariablePrice={product.hasVariablePrice}
        image={product.image}
        isAvailable={product.isAnySizeAvailable}
        isDiscountApplied={DeliveryStore.shortestDeliveryTime?.isDiscountApplied}
        isEligibleForDeliveryDiscount={
          product.isEligibleForDeliveryDiscount || product.hasOtherSizeEligibleForDeliveryDiscount
        }
        isFullWidth
        onPress={handlePress}
        plu={product.plu ?? ""}
        productCategory={product.productCategory}
        quantityInCart={CartStore.productQuantityInCart(product.id)}
        title={product.groupName || product.name}
      />
    </Box>
  );
});
