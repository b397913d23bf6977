import { getRoot, types } from "mobx-state-tree";
import type { FeatureFlags } from "../../src/constants/flags/FlagKey";
import { logger } from "../../src/services/logger";
import { FeatureFlagStore } from "../../src/stores/flags/FeatureFlagStore";
import type { OrderItem } from "../../src/stores/lines/OrderItem";
import type { OrderItemSnapshot } from "../../src/stores/lines/OrderItemFields";
import { DEFAULT_SUB_CART, getOrderItems, SubCarts } from "../../src/stores/lines/SubCart";
import { categoriesOnOffer } from "../../src/stores/menu/filteredMenu";
import { MenuFields } from "../../src/stores/menu/MenuFields";
import { menuCache } from "../../src/stores/menu/menuCache";
import { Offer, type OfferRecord } from "../../src/stores/offers/Offer";
import type { RootStore } from "../../src/stores/RootStore";
import { aMenuRecord } from "./menu";

/** What order lines and offers read of the app's stores. */
const Stores = types.model({
  CartStore: types.model({ subCarts: SubCarts }).views((self) => ({
    get orderItems(): OrderItem[] {
      return getOrderItems(self.subCarts);
    },
  })),
  FeatureFlagStore,
  MenuStore: MenuFields.views(categoriesOnOffer).actions(menuCache),
  OrderingContextStore: types.frozen(),
  ProductDetailsState: types.frozen(),
});

type Surroundings = {
  menu?: Parameters<typeof aMenuRecord>[0];
  flags?: FeatureFlags;
  isProteinThatHidesBastingSelected?: boolean;
};

/** Lines without a product are of the menu's first one: a burger, unless the test has a menu of its own. */
export function anOrder(
  orderItems: Partial<OrderItemSnapshot>[] = [{}],
  { menu = {}, flags = {}, isProteinThatHidesBastingSelected = false }: Surroundings = {},
) {
  const record = aMenuRecord(menu);
  const product = record.categories[0]?.products?.[0]?.id ?? "";
  const ownSubCart = {
    ...DEFAULT_SUB_CART,
    orderItems: orderItems.map((orderItem) => ({ product, ...orderItem })),
  };
  const [orderType, restaurantId] = record.id.split("-");
  const stores = Stores.create(
    {
      CartStore: { subCarts: { [ownSubCart.id]: ownSubCart } },
      FeatureFlagStore: { features: flags },
      MenuStore: {},
      OrderingContextStore: { orderType, restaurantId },
      ProductDetailsState: { isProteinThatHidesBastingSelected },
    },
    { logger },
  );
  stores.MenuStore.restoreMenuFromSnapshot(record);
  return stores;
}

export function anOrderItem(line: Partial<OrderItemSnapshot> = {}, surroundings?: Surroundings): OrderItem {
  const [orderItem] = anOrder([line], surroundings).CartStore.orderItems;
  if (!orderItem) throw new Error("The order has no line");
  return orderItem;
}

/** $5 off, redeemed online. With the stores it knows the menu and the lines. */
export function anOffer(record: Partial<OfferRecord> = {}, stores?: object): Offer {
  return new Offer(
    {
      id: "offer-1",
      name: "$5 off",
      discountType: "DOLLARS_OFF_ORDER",
      discountAmount: 5,
      type: 2,
      ...record,
    },
    stores && getRoot<RootStore>(stores),
  );
}
