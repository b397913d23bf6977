import { observer } from "mobx-react-lite";
import { View } from "react-native";
import { Alert, StylePicker, Subheading } from "@/components/legacy";
import { Button, Text } from "@/components/ui";
import { ALERT_TYPES, PRODUCT_EXISTS_IN_CART_KEY } from "@/constants";
import { openMenu } from "@/navigation/openMenu";
import type { Offer } from "@/stores/offers/Offer";
import type { ChoiceLabel } from "@/stores/offers/offerExtras";
import {
  type OfferChoice,
  type OfferChoiceAction,
  SELECT_OFFER_EXTRA,
  SELECT_OFFER_PRODUCT,
  SELECT_PRODUCT_FOR_OFFER_EXTRA,
  USE_ITEMS_IN_CART,
} from "./offerChoice";

type OfferChoicesProps = { offer: Offer; choice: OfferChoice; onChoose: (action: OfferChoiceAction) => void };

/** Asks which product or extra the offer is for, or says why there is none to choose. */
export const OfferChoices = observer(function OfferChoices({ offer, choice, onChoose }: OfferChoicesProps) {
  const existing = choice.isUsingExistingItemsInCart ? PRODUCT_EXISTS_IN_CART_KEY : undefined;
  const chooseExistingOr = (action: OfferChoiceAction, value: string) =>
    onChoose(value === PRODUCT_EXISTS_IN_CART_KEY ? { type: USE_ITEMS_IN_CART } : action);

  if (offer.isForExtras) {
    const lines = offer.availableExtraOfferProductChoicesLabels;
    if (lines.length === 0) return <NoLineForExtra />;
    return (
      <>
        <Picker
          items={lines}
          onPick={(id) => chooseExistingOr({ type: SELECT_PRODUCT_FOR_OFFER_EXTRA, orderItemId: id }, id)}
          title="Apply extra to"
          value={existing ?? choice.selectedProductForOfferExtraID}
        />
        <Picker
          items={offer.getAvailableExtraOfferExtraChoicesLabels(choice.selectedProductForOfferExtraID)}
          onPick={(plu) => onChoose({ type: SELECT_OFFER_EXTRA, plu })}
          title="Choose an extra"
          value={choice.selectedOfferExtraPLU}
        />
      </>
    );
  }

  if (offer.isMealProductOffer || offer.plus.length === 0) return null;
  if (offer.productOfferChoices.length === 0) return offer.isForOrders && <NoChoices />;
  return (
    <Picker
      items={offer.availableProductOfferChoicesLabels}
      onPick={(id) => chooseExistingOr({ type: SELECT_OFFER_PRODUCT, productId: id }, id)}
      title="Offer choices"
      value={existing ?? choice.selectedOfferProductPLU}
    />
  );
});

type PickerProps = {
  title: string;
  items: readonly ChoiceLabel[];
  value: string | undefined;
  onPick: (value: string) => void;
};

/** Without items there is none. */
function Picker({ value, onPick, ...list }: PickerProps) {
  if (list.items.length === 0) return null;
  return (
    <StylePicker
      {...list}
      onSelect={([item]) => item && onPick(item.value)}
      pb={0}
      pt={0}
      px={0}
      required
      values={value ? [value] : []}
    />
  );
}

function NoChoices() {
  return (
    <View className="gap-2">
      <Subheading accessibilityRole="header" variant={3}>
        Offer choices
      </Subheading>
      <Alert text="No choices available at your current restaurant" type={ALERT_TYPES.WARNING} />
    </View>
  );
}

function NoLineForExtra() {
  return (
    <View className="gap-4">
      <Text className="text-center text-base">
        Extras only apply to a select range of products within the Ardel's menu. Please browse our menu and
        add a burger, wrap, pita, salad or paella to apply this promo.
      </Text>
      <Button fullWidth onPress={openMenu} variant="secondary">
        Browse Menu
      </Button>
    </View>
  );
}
