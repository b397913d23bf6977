import { compareStructural, when } from "mobx";
import {
  applySnapshot,
  cast,
  getEnv,
  getRoot,
  getSnapshot,
  type Instance,
  toGenerator,
  types,
} from "mobx-state-tree";
import { ANALYTICS_EVENTS, type DietaryType } from "@/constants";
import { schemas } from "@/schemas/schemas";
import { calculateSubtotalPrices } from "../cart/calculateSubtotalPrices";
import type { StoreEnvironment } from "../environment";
import { formatOrderItemForProduct } from "../lines/formatOrderItemForProduct";
import { OrderItem } from "../lines/OrderItem";
import { optionsOf } from "../lines/OrderOption";
import type { Prices } from "../menu/Prices";
import { fitToMenuOrTell } from "../product/fitToMenu";
import type { RootStore } from "../RootStore";
import { endFlows, loadFlow, storeFlow } from "../storeFlow";
import { mapRecommendationToOrderItem } from "./mapRecommendationToOrderItem";
import { type RecommendationsInput, requestRecommendations } from "./requestRecommendations";

/** What the guest tells in the quiz. */
export type QuizAnswers = Pick<RecommendationsInput, "group" | "mealType" | "basting">;

const RecommendationEngineFields = types.model("RecommendationEngineStore", {
  /** The last request failed. */
  error: false,
  /** The quiz has been answered, and opens with those answers. */
  submitted: false,
  /** What is recommended. */
  orderItems: types.array(OrderItem),
  /** Of the last request. */
  recommendationsInput: types.maybe(types.frozen<RecommendationsInput>()),
  /** They are in the cart, and that has been neither emptied nor ordered since. */
  addedRecommendationsToCart: false,
  /** When the last request was started. */
  requestTime: types.maybe(types.Date),
  /** What the server recommended and the menu hides from this guest, by name. */
  unsuitable: types.array(types.string),
});

type Fields = Instance<typeof RecommendationEngineFields>;

/** The quiz that puts a meal together for the whole table. */
export const RecommendationEngineStore = RecommendationEngineFields.views((self) => ({
  get subtotalPrice(): Prices {
    return calculateSubtotalPrices(self);
  },
})).actions((self) => {
  function validate(answers: QuizAnswers): RecommendationsInput {
    const { CartStore, OrderingContextStore } = getRoot<RootStore>(self);
    const { orderType, restaurantId } = OrderingContextStore;
    if (!orderType) throw new Error("The quiz needs an order type");
    const input = { ...answers, restaurantId, cartId: CartStore.cartId, orderType };
    const context = { orderType };
    return { ...schemas.recommendationEngineInput.validateSync(input, { context }), orderType };
  }

  function reportCart(event: "RECOMMENDED_CART_REQUESTED" | "RECOMMENDED_CART_ACCEPTED"): void {
    const { restaurantId, mealType, basting, group } = self.recommendationsInput ?? {};
    getEnv<StoreEnvironment>(self).analytics.track(ANALYTICS_EVENTS[event], {
      cartId: getRoot<RootStore>(self).CartStore.cartId,
      restaurantId,
      mealType,
      basting,
      groupKidsNumber: group?.kids,
      groupAdultsNumber: group?.adults,
      subtotalPriceInCents: self.subtotalPrice.cents,
    });
  }

  function reportView(): void {
    const { orderType } = getRoot<RootStore>(self).OrderingContextStore;
    const properties = {
      price: self.subtotalPrice.dollarValue,
      products: self.orderItems.map((orderItem) => formatOrderItemForProduct(orderItem, { orderType })),
    };
    getEnv<StoreEnvironment>(self).analytics.track(
      ANALYTICS_EVENTS.RECOMMENDED_CART_REQUEST_VIEW,
      properties,
    );
  }

  /** The server knows nothing of the guest's preferences. */
  function leaveOutUnsuitable(): void {
    const { MenuStore } = getRoot<RootStore>(self);
    const isSuitable = ({ choices, product }: OrderItem) =>
      !!product &&
      MenuStore.isSuitable(product) &&
      product.choices.every((choice) =>
        optionsOf(choices.get(choice.name)).every((option) => !choice.doesNotMeetDietaryPreferences(option)),
      );
    const unsuitable = self.orderItems.filter((orderItem) => !isSuitable(orderItem));
    self.unsuitable = cast(unsuitable.map(({ product }) => product?.name ?? ""));
    for (const orderItem of unsuitable) self.orderItems.remove(orderItem);
  }

  const load = loadFlow(self, function* (input: RecommendationsInput) {
    const root: RootStore = getRoot<RootStore>(self);
    const { getApiClient, logger } = getEnv<StoreEnvironment>(self);
    try {
      // The answer names products of this menu.
      yield when((): boolean => !root.MenuStore.loading);
      const client = yield* toGenerator(getApiClient());
      const recommendations = yield* toGenerator(requestRecommendations({ client, input }));
      if (!recommendations) throw new Error("The answer holds no recommendations");
      self.orderItems = cast(
        recommendations.map((recommendation) => mapRecommendationToOrderItem({ root, recommendation })),
      );
      leaveOutUnsuitable();
      reportCart("RECOMMENDED_CART_REQUESTED");
      reportView();
    } catch (error) {
      logger.error("Failed to get recommendations", { error });
      self.error = true;
    }
  });

  let newestLoad: Promise<void> = Promise.resolve();
  /** The preferences for which it was made. */
  let newestDiet: readonly DietaryType[] = [];

  return {
    /** Never rejects. The same answers are sent again only after a failure, and waited for while they load. */
    getRecommendations: storeFlow(self, function* (answers: QuizAnswers) {
      const hasFailed = self.error;
      self.error = false;
      try {
        const input = validate(answers);
        const diet = getRoot<RootStore>(self).DietaryPreferencesStore.dietaryPreferencesList;
        const isKnown =
          self.submitted &&
          compareStructural(input, self.recommendationsInput) &&
          compareStructural(diet, newestDiet);
        if (!isKnown || hasFailed) {
          self.recommendationsInput = input;
          self.requestTime = new Date();
          self.submitted = true;
          newestDiet = diet;
          newestLoad = load(input);
        }
        yield newestLoad;
      } catch (error) {
        getEnv<StoreEnvironment>(self).logger.error("Failed to get recommendations", { error });
        self.error = true;
      }
    }),

    addRecommendationsToCart(): void {
      const { CartStore } = getRoot<RootStore>(self);
      try {
        const orderItems = self.orderItems.filter(fitToMenuOrTell);
        const linesBefore = CartStore.orderItems.length;
        CartStore.addOrderItems(orderItems.map((orderItem) => getSnapshot(orderItem)));
        if (CartStore.orderItems.length === linesBefore) return;
        // The cart reports what the guest adds from now on as a change to the recommendations.
        self.addedRecommendationsToCart = true;
        reportCart("RECOMMENDED_CART_ACCEPTED");
      } catch (error) {
        getEnv<StoreEnvironment>(self).logger.error("Failed to add recommendations to the cart", { error });
      }
    },

    setProp<Name extends keyof Fields>(name: Name, value: Fields[Name]): void {
      Object.assign(self, { [name]: value });
    },
    clearSessionData(): void {
      endFlows(self);
      applySnapshot(self, {});
    },
  };
});

export interface RecommendationEngineStore extends Instance<typeof RecommendationEngineStore> {}
