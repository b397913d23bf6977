/*
 * Offers the sizes of the displayed product as a list and passes the pressed one to
 * `ProductDetailsState`. The first size is the base that the other prices are compared with.
 * Nothing is drawn when the feature is off or there are no sizes.
 */
import { observer } from "mobx-react-lite";
import { View } from "react-native";
import { ListSelect } from "@/components/ui";
import { priceFormatter } from "@/formatters";
import { useFeature } from "@/stores/flags/useFeature";
import { useRootStore } from "@/stores/RootStoreContext";
import { Section } from "./Section";

export const SizeSection = observer(function SizeSection() {
  const { ProductDetailsState } = useRootStore();
  const { displayProduct } = ProductDetailsState;
  // The hook stands first in the condition, so it runs on every render whether or not there are
  // sizes.
  const sizes = (useFeature("product-size-picker") && displayProduct?.sizes) || [];
  const [first] = sizes;
  if (!first) return null;

  return (
    <Section heading="What size">
      <View className="container">
        {sizes.map((size) => (
          <ListSelect
            disabled={!size.isAvailable}
            isFirst={size === first}
            isSelected={size === displayProduct}
            key={size.id}
            label={size.size ?? size.name}
            // A meal stays a meal when its own size is pressed again.
            onPress={() => size !== displayProduct && ProductDetailsState.setSize(size.id)}
            price={describePrice(size.prices.cents, first.prices.cents)}
            rightText={size.formattedKilojoules}
            showDivider
            testID={`size-option-${size.id}`}
          />
        ))}
      </View>
    </Section>
  );
});

/**
 * A price equal to the base is shown in full, any other as a signed difference: with a base of 500
 * cents, 650 gives "+" and the formatted 150, and 400 gives "-" and the formatted 100.
 */
function describePrice(cents: number, baseCents: number): string {
  if (cents === baseCents) return priceFormatter(cents);
  return `${cents > baseCents ? "+" : "-"} ${priceFormatter(Math.abs(cents - baseCents))}`;
}
