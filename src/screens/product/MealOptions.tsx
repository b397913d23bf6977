import { observer } from "mobx-react-lite";
import { type ReactNode, useEffect, useRef, useState } from "react";
import { View } from "react-native";
import { useReveal } from "@/components/form/useReveal";
import { ActionButton, ActionButtonTray } from "@/components/legacy";
import { ANALYTICS_EVENTS, SHEET_ROUTES } from "@/constants";
import { useEffectEvent } from "@/hooks/useEffectEvent";
import { GoBack } from "@/navigation/GoBack";
import type { ScreenProps } from "@/navigation/routes";
import { analytics } from "@/services/analytics";
import type { OrderItem } from "@/stores/lines/OrderItem";
import { useRootStore } from "@/stores/RootStoreContext";
import { CustomisationScreen } from "./CustomisationScreen";
import { MealOptionsPicker } from "./MealOptionsPicker";

/** The side and the drink of a meal. The item stays as it is until they are confirmed. */
export const MealOptions = observer(function MealOptions({ navigation }: ScreenProps<"MealOptions">) {
  const { ProductDetailsState } = useRootStore();
  const { mealProduct, orderItem } = ProductDetailsState;
  const [selection, setSelection] = useState(() => getMealOptionIds(orderItem));
  const [invalidIds, setInvalidIds] = useState<readonly string[]>([]);
  const [drawer, setDrawer] = useState<ReactNode>();

  if (!mealProduct) return <GoBack />;
  const choices = mealProduct.mealChoices;
  // What an item has picked under its own choices doesn't answer those of its meal.
  const selectedIds = choices.flatMap(({ id }) => selection[id] ?? []);
  const isComplete = mealProduct.mealChoicesSatisfied(selectedIds);

  function handleConfirm(): void {
    if (!mealProduct) return;
    if (!isComplete) {
      setInvalidIds(mealProduct.missingRequiredMealChoices(Object.keys(selection)) || []);
      return;
    }
    analytics.track(ANALYTICS_EVENTS.PRODUCT_CONFIRM_SIDES_CLICKED, { product: mealProduct.name });
    ProductDetailsState.saveMealChoices(selection);
    navigation.goBack();
  }

  function handleBack(): void {
    // Left under the sheet, this screen would come back each time that the sheet closes.
    navigation.goBack();
    navigation.navigate(SHEET_ROUTES.PRODUCT_DETAIL);
  }

  const upgradePrices = mealProduct.mealUpgradePrices(selectedIds);
  const tray = (
    <ActionButtonTray
      actionButton={
        <ActionButton
          onPress={handleConfirm}
          title="Confirm sides"
          variant={isComplete ? "default" : "disabled"}
        />
      }
      kilojoules={mealProduct.mealUpgradeKilojoules(selectedIds)}
      label="Sides"
      price={upgradePrices && `+${upgradePrices.formattedPrice}`}
    />
  );

  return (
    <CustomisationScreen footer={drawer ?? tray} onBackPress={handleBack} title="Choose your meal options">
      {choices.map((choice) => (
        <ChoiceBlock id={choice.id} invalidIds={invalidIds} key={choice.id}>
          <MealOptionsPicker
            choice={choice}
            isChoiceInvalid={invalidIds.includes(choice.id) && !selection[choice.id]}
            onSelectOption={(optionId) => setSelection((others) => ({ ...others, [choice.id]: [optionId] }))}
            selectedOptionIds={selection[choice.id]}
            setDrawerContent={setDrawer}
          />
        </ChoiceBlock>
      ))}
    </CustomisationScreen>
  );
});

type ChoiceBlockProps = { id: string; invalidIds: readonly string[]; children: ReactNode };

/** Scrolls into view each time that it is found to be the first without an answer. */
function ChoiceBlock({ id, invalidIds, children }: ChoiceBlockProps) {
  const view = useRef<View>(null);
  const reveal = useEffectEvent(useReveal(view));
  useEffect(() => {
    if (invalidIds[0] === id) reveal();
  }, [id, invalidIds, reveal]);

  return (
    <View collapsable={false} ref={view}>
      {children}
    </View>
  );
}

function getMealOptionIds(orderItem: OrderItem | undefined): Record<string, string[]> {
  const picked = Object.entries(orderItem?.groupedMealOptions ?? {});
  return Object.fromEntries(picked.map(([choiceId, options]) => [choiceId, options.map(({ id }) => id)]));
}
