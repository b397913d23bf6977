import { observer } from "mobx-react-lite";
import { View } from "react-native";
import { ListSelect } from "@/components/ui";
import { priceFormatter } from "@/formatters";
import { useRootStore } from "@/stores/RootStoreContext";
import { Section } from "./Section";

const BEST_VALUE = [{ label: "Best Value" }];

/** The products that the menu shows as one tile with this one. */
export const MenuItemGroupSection = observer(function MenuItemGroupSection() {
  const { ProductDetailsState } = useRootStore();
  const { alternatives, product: current } = ProductDetailsState;
  if (!alternatives) return null;
  const { items, retainChoices, subtitle } = alternatives;

  return (
    <Section heading="Choose your meal" subtitle={subtitle}>
      <View className="container">
        {items.map(({ plu, label, bestValue, product, extraCents }, index) => (
          <ListSelect
            isFirst={index === 0}
            isLast={index === items.length - 1}
            isSelected={plu === current?.plu}
            key={plu}
            label={label}
            onPress={() => ProductDetailsState.switchMultiOptionProduct(product, { retainChoices })}
            price={extraCents > 0 ? `+ ${priceFormatter(extraCents)}` : null}
            tags={bestValue ? BEST_VALUE : undefined}
            testID={`multi-option-${plu}`}
          />
        ))}
      </View>
    </Section>
  );
});
