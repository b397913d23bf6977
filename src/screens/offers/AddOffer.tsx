import { View } from "react-native";
import { object } from "yup";
import { Form, useSchemaForm, useSubmitState } from "@/components/form";
import { FormstateText, Screen } from "@/components/legacy";
import { Button, MoreNavigationScreenLayout } from "@/components/ui";
import { ANALYTICS_EVENTS, NAVIGATION } from "@/constants";
import { navigationService } from "@/navigation/navigationService";
import type { ScreenProps } from "@/navigation/routes";
import { analytics } from "@/services/analytics";
import type { Offer } from "@/stores/offers/Offer";
import { useRootStore } from "@/stores/RootStoreContext";
import { isOfferWanted } from "./isOfferWanted";
import { useWayOut } from "./useWayOut";

const NOT_CHECKED = "We couldn't add your promo code. Please try again.";

/** A promo code gives its offer to the cart, or leads to the choice of the product that it is for. */
export function AddOffer({ navigation, route }: ScreenProps<"AddOffer">) {
  const stores = useRootStore();
  const { CartStore, GroupOrderStore, OfferStore } = stores;
  const { navigateToCart = false } = route.params ?? {};
  const form = useSchemaForm({ schema: object(), initialValues: { promoCode: "" }, onSubmit: addCode });
  useWayOut(navigateToCart ? "cart" : "back");

  async function addCode({ promoCode }: { promoCode: string }): Promise<void> {
    OfferStore.updatePromoCode(promoCode.trim());
    const offer = await OfferStore.checkPromoCode().catch(() => undefined);
    if (!navigation.isFocused()) return;
    if (offer === undefined) form.setError("promoCode", { message: NOT_CHECKED });
    else if (offer === null) form.setError("promoCode", { message: "Enter a valid promo code" });
    else if (!OfferStore.allOffers.some(({ id }) => id === offer.id)) {
      // The cart can't use it, and would give up the offer that it has.
      form.setError("promoCode", { message: "This promo code is for another kind of order" });
    } else if (offer.plus.length > 0 || !offer.isForOrders || GroupOrderStore.isGroupInvitee) {
      // It needs a choice, or the details say why this order can't have it.
      showOffer(offer);
    } else if (await isOfferWanted(offer, stores)) applyOffer(offer);
    else leave({ wasOfferUnlocked: false });
  }

  function applyOffer(offer: Offer): void {
    CartStore.updateOffer(offer);
    analytics.track(ANALYTICS_EVENTS.OFFER_APPLIED, { name: offer.description });
    leave({ wasOfferUnlocked: true });
  }

  function leave(params: { wasOfferUnlocked: boolean }): void {
    if (navigateToCart) navigation.goBack();
    // In this screen's place: going back from the offers shouldn't lead to the used code.
    else navigation.popTo(NAVIGATION.OFFERS, params);
  }

  function showOffer(offer: Offer): void {
    analytics.track(ANALYTICS_EVENTS.OFFER_VIEWED, { name: offer.description });
    OfferStore.view(offer);
    const params = { wasOfferUnlocked: true, navigateToCart };
    if (navigation.getState().routeNames.includes(NAVIGATION.OFFER_DETAIL)) {
      navigation.replace(NAVIGATION.OFFER_DETAIL, params);
      return;
    }
    // The menu's stack has no such route: asked to replace, the stack around it would give up the tabs.
    navigation.popToTop();
    navigationService.navigate(NAVIGATION.OFFER_DETAIL, params);
  }

  return (
    <Screen edges={["left", "right"]} statusBarBackgroundColour="transparent">
      <MoreNavigationScreenLayout
        contentContainerStyle={{ paddingTop: 20, paddingBottom: 20 }}
        onBack={navigation.goBack}
        scrollable={false}
        testID="add-promo-code-screen"
        title="Add promo code"
      >
        <Form form={form}>
          <View className="gap-6">
            <FormstateText
              autoCapitalize="characters"
              autoFocus
              label="Promo code"
              maxLength={40}
              name="promoCode"
              onBlur={() => form.clearErrors("promoCode")}
              testID="promo-code-input"
            />
            <AddCodeButton />
          </View>
        </Form>
      </MoreNavigationScreenLayout>
    </Screen>
  );
}

function AddCodeButton() {
  const { submit, isDirty, isSubmitting } = useSubmitState();
  return (
    <Button
      disabled={isSubmitting || !isDirty}
      fullWidth
      loading={isSubmitting}
      onPress={submit}
      testID="add-code-button"
    >
      Add code
    </Button>
  );
}
