import { destroy, getRoot, type SnapshotIn, types } from "mobx-state-tree";
import type { FeatureFlags } from "../../src/constants/flags/FlagKey";
import { browserTabs } from "../../src/services/browserTabs";
import { logger } from "../../src/services/logger";
import { AlertsStore } from "../../src/stores/alerts/AlertsStore";
import { CartStore } from "../../src/stores/cart/CartStore";
import { OrderStore } from "../../src/stores/checkout/OrderStore";
import { DeliveryFee } from "../../src/stores/delivery/DeliveryFee";
import { FeatureFlagStore } from "../../src/stores/flags/FeatureFlagStore";
import type { GroupOrderRecord } from "../../src/stores/group/GroupOrder";
import { GroupOrderFields } from "../../src/stores/group/GroupOrderFields";
import type { OrderItemSnapshot } from "../../src/stores/lines/OrderItemFields";
import { DEFAULT_SUB_CART } from "../../src/stores/lines/SubCart";
import { categoriesOnOffer } from "../../src/stores/menu/filteredMenu";
import { Menu } from "../../src/stores/menu/Menu";
import { MenuFields } from "../../src/stores/menu/MenuFields";
import { menuCache } from "../../src/stores/menu/menuCache";
import type { ProductRecord } from "../../src/stores/menu/Product";
import type { OfferRecord } from "../../src/stores/offers/Offer";
import type { FulfilmentSnapshot } from "../../src/stores/ordering/Fulfilment";
import { OrderingContextStore } from "../../src/stores/ordering/OrderingContextStore";
import { StoredPaymentMethod } from "../../src/stores/payment/Payment";
import type { RootStore } from "../../src/stores/RootStore";
import type { RestaurantRecord } from "../../src/stores/restaurants/RestaurantRecord";
import { aMenuRecord, aProductRecord } from "./menu";
import { anOffer } from "./orders";
import { aRestaurant } from "./restaurants";

export type CheckoutParts = {
  /** At Carlton, unless it has another restaurant. */
  fulfilment?: FulfilmentSnapshot;
  /** Of the first product, unless they name another by its id. */
  orderItems?: Partial<OrderItemSnapshot>[];
  products?: ProductRecord[];
  cart?: SnapshotIn<typeof CartStore>;
  /** Applied to the cart. */
  offer?: Partial<OfferRecord>;
  /** Cents. Without one there is no estimate yet. */
  deliveryFee?: number;
  restaurant?: Partial<RestaurantRecord>;
  flags?: FeatureFlags;
  /** The balance of the member who is signed in. */
  points?: number;
  /** In a group order, as its host or under the name of a guest. */
  groupRole?: "host" | { inviteeName: string };
};

const opened: object[] = [];

// A living cart keeps the clock running.
afterEach(() => opened.splice(0).forEach(destroy));

/**
 * The cart and the checkout with one burger, for pick-up at Carlton. The stores around them only hold data: nothing
 * is loaded, and the cart asks no server.
 */
export function aCheckout({
  fulfilment = { type: "PICK_UP" },
  orderItems = [{}],
  products = [aProductRecord({ id: `${fulfilment.type}-112-1000866` })],
  cart,
  offer,
  deliveryFee,
  restaurant,
  flags = {},
  points,
  groupRole,
}: CheckoutParts = {}): RootStore {
  const carlton = aRestaurant(restaurant);
  const menu = aMenuRecord({ id: `${fulfilment.type}-112`, products, lastUpdated: 0 });
  const ownSubCart = {
    ...DEFAULT_SUB_CART,
    orderItems: orderItems.map((orderItem) => ({ product: products[0]?.id ?? "", ...orderItem })),
  };
  const deliveryCost = deliveryFee === undefined ? null : new DeliveryFee({ cents: deliveryFee, points: 0 });

  const stores = types
    .model({
      AlertsStore,
      CartStore,
      FeatureFlagStore,
      MenuStore: MenuFields.views(categoriesOnOffer).actions(menuCache),
      OrderingContextStore,
      OrderStore,
      BrazeStore: holding({ brazeUserId: "braze-mia" }),
      DeliveryStore: holding({
        allowCheckout: deliveryCost !== null,
        deliveryAddress: deliveryCost ? addressInCarlton : undefined,
        deliveryCost,
        deliveryNotes: "Ring twice",
        deliveryProvider: "UBER",
        deliveryRestaurant: deliveryCost ? carlton : undefined,
        formattedDeliveryCost: deliveryCost?.formatted ?? "TBC",
        quoteId: "quote-1",
      }),
      GroupOrderStore: GroupOrderFields,
      LocationStore: holding({}),
      MemberStore: holding({
        profile: points === undefined ? null : { balances: { points } },
        shopperDetails: { gender: "UNKNOWN" },
      }),
      PastOrdersStore: holding({ activeOrders: [], newOrders: [], orders: [] }),
      PaymentStore: types.model({ storedPaymentMethods: types.array(StoredPaymentMethod) }),
      OfferStore: holding((self) => ({ allOffers: offer ? [anOffer(offer, self)] : [] })),
      RestaurantStore: holding({
        getRestaurantById: (id: string) => (id === carlton.id ? carlton : undefined),
      }),
    })
    .create(
      {
        AlertsStore: {},
        CartStore: {
          menuVersion: new Menu(menu).version,
          offer: offer && anOffer(offer).id,
          subCarts: { [ownSubCart.id]: ownSubCart },
          ...cart,
        },
        FeatureFlagStore: { features: flags },
        GroupOrderStore: {
          group: groupRole && aGroup,
          ...(groupRole === "host" ? { isHost: true } : groupRole),
        },
        MenuStore: {},
        OrderingContextStore: { fulfilment: { restaurantId: carlton.id, ...fulfilment } },
        OrderStore: {},
        PaymentStore: { storedPaymentMethods: [storedVisa] },
      },
      {
        analytics: { track() {} },
        browserTabs,
        getApiClient: () => new Promise(() => {}),
        getMemberClient: () => new Promise(() => {}),
        logger,
        platform: "Android",
      },
    );
  opened.push(stores);
  // The cart comes to life when it is first asked for, and then fits its lines to the menu.
  stores.MenuStore.restoreMenuFromSnapshot(menu);
  return getRoot<RootStore>(stores);
}

export const addressInCarlton = {
  street: "1 Station Street",
  suburb: "Carlton",
  postcode: "3053",
  state: "VIC",
  unit: null,
  latitude: -37.8002,
  longitude: 144.967,
};

const aGroup: GroupOrderRecord = {
  id: "group-1",
  name: "Friday lunch",
  shareLink: "https://example.com/group-1",
  status: "receiving",
  restaurantId: "112",
  orderType: "DINE_IN",
  tableNumber: "12",
};

/** Dollars. */
export function aGiftCard(balance: number, expiryDate: Date | null = null) {
  return { balance, cardNumber: "ARD1000001", expiryDate, verificationCode: "1111" };
}

/** Cents. */
export function aSurcharge(amount: number) {
  const holiday = { type: "HOLIDAY_SURCHARGE", name: "Holiday", description: "", surcharge: 15 } as const;
  return { ...holiday, amount, isPercentage: true };
}

export const storedVisa = {
  id: "stored-visa",
  brand: "visa",
  name: "Visa",
  lastFour: "4242",
  expiryMonth: "07",
  expiryYear: "30",
};

/** A store that does nothing by itself. */
function holding<Data extends object>(data: Data | ((self: object) => Data)) {
  const store = types.model({}).volatile((self) => (typeof data === "function" ? data(self) : data));
  return types.optional(store, {});
}
