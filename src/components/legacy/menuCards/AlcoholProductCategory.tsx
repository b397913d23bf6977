/*
 * Puts an age check in front of a category of alcohol. An unverified guest sees the heading, the
 * disclaimer and a button that opens AgeGateModal, but no products. Once hasVerifiedAge is true,
 * ProductCategory takes over, with the disclaimer in place of the category's own description.
 */
import { type NavigationProp, useNavigation } from "@react-navigation/native";
import { observer } from "mobx-react-lite";
import { useMemo } from "react";
import { Body, Box, Button } from "@/components/legacy";
import { ALCOHOL_DISCLAIMERS_BY_STATE, NZ_ALCOHOL_DISCLAIMER } from "@/constants";
import type { RouteParams } from "@/navigation/routes";
import { useMarket } from "@/services/market";
import { useRootStore } from "@/stores/RootStoreContext";
import { CategoryHeading } from "./CategoryHeading";
import { ProductCategory, type ProductCategoryProps } from "./ProductCategory";

type AlcoholProductCategoryProps = ProductCategoryProps & { hasVerifiedAge: boolean };

/** The law's words of the restaurant's state or country, and the drinks only for a guest who is of age. */
export const AlcoholProductCategory = observer(function AlcoholProductCategory({
  hasVerifiedAge,
  category,
  viewProduct,
}: AlcoholProductCategoryProps) {
  const navigation = useNavigation<NavigationProp<RouteParams>>();
  const state = useRootStore().OrderingContextStore.restaurant?.address.state ?? "";
  // In the nz market the state plays no part. Elsewhere a state without an entry in the table gets
  // the VIC text.
  const disclaimer =
    useMarket() === "nz"
      ? NZ_ALCOHOL_DISCLAIMER
      : (ALCOHOL_DISCLAIMERS_BY_STATE[state] ?? ALCOHOL_DISCLAIMERS_BY_STATE.VIC);
  // Each new record counts as an impression.
  const unlocked = useMemo(() => ({ ...category, description: disclaimer }), [category, disclaimer]);

  // The products reach the screen through this branch alone, so the check must stay ahead of the
  // other return.
  if (hasVerifiedAge) return <ProductCategory category={unlocked} viewProduct={viewProduct} />;
  return (
    <Box bg="white" px="16px" py={2}>
      <CategoryHeading mb={1} name={category.name} />
      <Body mb="18px" textAlign="center" variant={4}>
        {disclaimer}
      </Body>
      <Button onPress={() => navigation.navigate("AgeGateModal")} title="Verify Age" />
    </Box>
  );
});
