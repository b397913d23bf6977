import { getEnv, getRoot } from "mobx-state-tree";
import { ANALYTICS_EVENTS } from "@/constants";
import type { ResultOf } from "@/services/api/graphql";
import type { StoreEnvironment } from "../environment";
import type { RootStore } from "../RootStore";
import type { CartViews } from "./CartViews";
import type { VALIDATE_ORDER } from "./orderQueries";

/** Where the order stands with its gift, as each check by the server tells. */
type GiftReport = NonNullable<ResultOf<typeof VALIDATE_ORDER>["validateOrder"]["surpriseAndDelight"]>;

/** The gift that an order may earn: a product, or free delivery. */
export const surpriseAndDelight = (self: CartViews) => {
  const getAnalytics = () => getEnv<StoreEnvironment>(self).analytics;

  function dropGift(source: "user" | "threshold-lost"): void {
    const { selectedGiftPlu, surpriseAndDelightCampaignId: campaignId } = self;
    if (!selectedGiftPlu) return;
    self.selectedGiftPlu = undefined;
    getAnalytics().track(ANALYTICS_EVENTS.SURPRISE_GIFT_DESELECTED, {
      campaignId,
      giftPluOrFreeDelivery: selectedGiftPlu,
      source,
    });
  }

  /** Without a report there is no gift to earn. Nor is there for a group's guest, whose host couldn't order it. */
  function applySurpriseAndDelightFromValidateOrder(given?: GiftReport | null): void {
    const report = getRoot<RootStore>(self).GroupOrderStore.isGroupInvitee ? undefined : given;
    const wasEligible = self.surpriseAndDelightIsEligible;
    self.giftlessRestaurantId = undefined;
    self.surpriseAndDelightIsEligible = report?.isEligible ?? false;
    self.surpriseAndDelightCampaignId = report?.campaignId ?? undefined;
    self.surpriseAndDelightEligibleGiftPlus.replace(report?.eligibleGiftPlus ?? []);
    self.surpriseAndDelightCriteriaType = report?.criteriaType ?? undefined;
    self.surpriseAndDelightShowBeforeQualifiedMessage = report?.showBeforeQualifiedMessage ?? true;
    self.surpriseAndDelightMinSpend = report?.minSpend ?? undefined;
    self.surpriseAndDelightMessaging = report?.messaging ?? null;

    if (!report) {
      self.selectedGiftPlu = undefined;
    } else if (!report.isEligible) {
      dropGift("threshold-lost");
    } else if (!wasEligible) {
      const { campaignId, criteriaType } = report;
      getAnalytics().track(ANALYTICS_EVENTS.SURPRISE_OFFER_ELIGIBLE, { campaignId, criteriaType });
    }
  }

  return {
    applySurpriseAndDelightFromValidateOrder,

    /** When the server doesn't tell, the cart itself sees whether the order still reaches the gift's minimum. */
    degradeSurpriseAndDelightBelowMinSpend(): void {
      const { surpriseAndDelightCriteriaType, surpriseAndDelightIsEligible, surpriseAndDelightMinSpend } =
        self;
      const hasMinimum = surpriseAndDelightCriteriaType === "minimumSpend" && surpriseAndDelightMinSpend;
      if (!surpriseAndDelightIsEligible || !hasMinimum) return;
      if (!self.orderItems.every(({ product }) => product)) {
        const { logger } = getEnv<StoreEnvironment>(self);
        logger.warn("Skipping S&D degrade — stale reference while summing cart total");
        return;
      }
      if (self.subtotalPrices.cents >= surpriseAndDelightMinSpend) return;
      self.surpriseAndDelightIsEligible = false;
      self.surpriseAndDelightEligibleGiftPlus.clear();
      dropGift("threshold-lost");
    },

    /** The order still earns a gift, but not the one that the guest chose. */
    withdrawGift(): void {
      dropGift("threshold-lost");
      const nextStep = self.offeredGiftPlus.length > 0 ? " Please choose another one in your cart." : "";
      getRoot<RootStore>(self).AlertsStore.add({
        title: "Your free gift isn't available",
        body: `We had to take it off your order.${nextStep}`,
      });
    },

    setSelectedGiftPlu(giftPluOrFreeDelivery?: string): void {
      self.selectedGiftPlu = giftPluOrFreeDelivery;
      if (!giftPluOrFreeDelivery) return;
      getAnalytics().track(ANALYTICS_EVENTS.SURPRISE_GIFT_SELECTED, {
        campaignId: self.surpriseAndDelightCampaignId,
        criteriaType: self.surpriseAndDelightCriteriaType,
        giftPluOrFreeDelivery,
      });
    },
    /** The guest doesn't want it after all. */
    clearSurpriseAndDelightSelection(): void {
      dropGift("user");
    },
  };
};
