import { applySnapshot, type Instance, type SnapshotIn, types } from "mobx-state-tree";
import { AlertsStore } from "./alerts/AlertsStore";
import { AuthStore } from "./auth/AuthStore";
import { CartStore } from "./cart/CartStore";
import { OrderConfirmationState } from "./checkout/OrderConfirmationState";
import { OrderStore } from "./checkout/OrderStore";
import { CompetitionStore } from "./competition/CompetitionStore";
import { BrazeStore } from "./content/BrazeStore";
import { DeliveryStore } from "./delivery/DeliveryStore";
import { ConnectivityStore } from "./device/ConnectivityStore";
import { LocationStore } from "./device/LocationStore";
import { UIStore, uiStoreInitial } from "./device/UIStore";
import { FeatureFlagStore } from "./flags/FeatureFlagStore";
import { GroupOrderStore } from "./group/GroupOrderStore";
import { OrderHelpStore } from "./help/OrderHelpStore";
import { PastOrdersStore, pastOrdersStoreInitial } from "./history/PastOrdersStore";
import { MemberStore } from "./member/MemberStore";
import { ReceiptStore } from "./member/ReceiptStore";
import { TransactionStore, transactionStoreInitial } from "./member/TransactionStore";
import { DietaryPreferencesStore, dietaryPreferencesStoreInitial } from "./menu/DietaryPreferencesStore";
import type { MenuSnapshot } from "./menu/Menu";
import { MenuStore } from "./menu/MenuStore";
import { OfferStore } from "./offers/OfferStore";
import { OrderingContextStore } from "./ordering/OrderingContextStore";
import { PaymentStore } from "./payment/PaymentStore";
import { ProductDetailsState } from "./product/ProductDetailsState";
import { RecommendationEngineStore } from "./recommendations/RecommendationEngineStore";
import { RestaurantDetailsState } from "./restaurants/RestaurantDetailsState";
import { RestaurantStore } from "./restaurants/RestaurantStore";
import { endFlows } from "./storeFlow";

export type PreviousSession = {
  cart: SnapshotIn<typeof CartStore>;
  delivery: SnapshotIn<typeof DeliveryStore>;
  orderingContext: SnapshotIn<typeof OrderingContextStore>;
  featureFlags?: SnapshotIn<typeof FeatureFlagStore>;
  payment?: SnapshotIn<typeof PaymentStore>;
  menu?: MenuSnapshot;
  offerStore?: SnapshotIn<typeof OfferStore>;
};

/** The one state tree of the app. A store reaches a sibling as `getRoot<RootStore>(self).MenuStore`. */
export const RootStore = types
  .model("RootStore", {
    AlertsStore: types.optional(AlertsStore, {}),
    AuthStore,
    BrazeStore,
    CartStore,
    CompetitionStore,
    ConnectivityStore,
    DeliveryStore,
    DietaryPreferencesStore,
    FeatureFlagStore: types.optional(FeatureFlagStore, {}),
    GroupOrderStore,
    LocationStore: types.optional(LocationStore, {}),
    MemberStore,
    MenuStore,
    OfferStore,
    OrderConfirmationState,
    OrderingContextStore,
    OrderStore: types.optional(OrderStore, {}),
    PastOrdersStore,
    PaymentStore,
    ProductDetailsState,
    ReceiptStore,
    RecommendationEngineStore,
    RestaurantDetailsState,
    RestaurantStore,
    TransactionStore,
    OrderHelpStore,
    UIStore,
  })
  .actions((self) => ({
    /** Empties every store that keeps a member's data. The others stay as they are: menus, flags, restaurants. */
    clearSessionData(): void {
      for (const store of Object.values(self)) {
        if (!("clearSessionData" in store)) continue;
        endFlows(store);
        store.clearSessionData();
      }
      self.MenuStore.forgetAge();
    },

    /** Puts saved snapshots back: first what the cart refers to, then the cart. Its total follows from them. */
    restorePreviousSession(session: PreviousSession): void {
      applySnapshot(self.OrderingContextStore, session.orderingContext);
      if (session.menu) self.MenuStore.restoreMenuFromSnapshot(session.menu);
      if (session.offerStore) applySnapshot(self.OfferStore, session.offerStore);
      if (session.payment) applySnapshot(self.PaymentStore, session.payment);
      applySnapshot(self.CartStore, session.cart);
      applySnapshot(self.DeliveryStore, session.delivery);
      // The last answer may be about another address.
      self.DeliveryStore.deliverability = undefined;
      if (session.featureFlags) applySnapshot(self.FeatureFlagStore, session.featureFlags);
    },
  }))
  .actions((self) => ({
    /** For a session that ended without the member's doing: they are told, and get their order back. */
    loseSession(): void {
      const { AlertsStore, MemberStore, OrderStore } = self;
      const { mayBeDeleted, presentId } = MemberStore;
      if (mayBeDeleted) {
        AlertsStore.add({
          title: "Your account was deleted",
          body: "You've been signed out on this device.",
        });
      } else OrderStore.setOrderAside();
      self.clearSessionData();
      if (!mayBeDeleted) MemberStore.noteLostSession(presentId);
    },
  }));

export interface RootStore extends Instance<typeof RootStore> {}

/** What the app starts with; the stores left out start from their defaults. */
export const initialState = {
  AuthStore: {},
  BrazeStore: {},
  CartStore: {},
  CompetitionStore: {},
  ConnectivityStore: {},
  DeliveryStore: {},
  DietaryPreferencesStore: dietaryPreferencesStoreInitial,
  GroupOrderStore: {},
  MemberStore: {},
  MenuStore: {},
  OfferStore: {},
  OrderConfirmationState: {},
  OrderingContextStore: {},
  PastOrdersStore: pastOrdersStoreInitial,
  PaymentStore: {},
  ProductDetailsState: {},
  ReceiptStore: {},
  RecommendationEngineStore: {},
  RestaurantDetailsState: {},
  RestaurantStore: {},
  TransactionStore: transactionStoreInitial,
  OrderHelpStore: {},
  UIStore: uiStoreInitial,
};
