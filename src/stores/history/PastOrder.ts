import { computed, makeObservable } from "mobx";
import { getEnv } from "mobx-state-tree";
import {
  ORDER_TYPES,
  ORDER_UPDATE_STATUS,
  type OrderType,
  PAYMENT_TYPES,
  POINTS_PER_DOLLAR,
} from "@/constants";
import { centsFromDollars, priceFormatter, shortenList, truncateToTwoDp } from "@/formatters";
import type { ResultOf } from "@/services/api/graphql";
import { dayjs } from "@/time/dayjs";
import { type TimeZone, wallClockAt } from "@/time/timeZones";
import { calculateEarnedPoints } from "../cart/calculateEarnedPoints";
import type { StoreEnvironment } from "../environment";
import type { OrderItemSnapshot } from "../lines/OrderItemFields";
import type { Menu } from "../menu/Menu";
import type { Product } from "../menu/Product";
import type { RootStore } from "../RootStore";
import type { Restaurant } from "../restaurants/Restaurant";
import { waitBriefly } from "../withinTimeLimit";
import {
  attemptToExtractMealProduct,
  type FormattedItem,
  formatChoicesForCart,
  formatOrderItems,
  isProductAvailable,
  loadProductDetails,
  withoutGifts,
} from "./formatOrderItems";
import { CANCEL_CATERING_ORDER, type GET_ORDERS } from "./historyQueries";
import { reorder, tellUnavailable } from "./reorder";

type AnsweredOrder = ResultOf<typeof GET_ORDERS>["orders"][number];

/** What an order may tell beyond what the history asks for. Times are ISO 8601 texts. */
type FurtherDetails = {
  /** Of an order in progress: an `ORDER_UPDATE_STATUS`. */
  status: string;
  cutOffTime: string | null;
  cateringHeadcount: number | null;
  estimatedPickupTime: string | null;
};

/** An order as the server sends it; one that is still in progress has fewer fields. */
export type PastOrderRecord = Pick<AnsweredOrder, "id" | "date" | "orderItems"> &
  Partial<AnsweredOrder & FurtherDetails>;

/** Its prices are dollars for one unit, options apart. */
export type PastOrderItem = AnsweredOrder["orderItems"][number];

/** An option of an ordered item. Its price is in dollars too. */
export type OrderChoice = NonNullable<PastOrderItem["choices"]>[number];

/** What a tile shows for the whole order. The last two are about the order, not about the product. */
export type ShowcaseProduct = Pick<
  Product,
  "id" | "name" | "longName" | "description" | "image" | "prices"
> & {
  readonly isEligibleForDeliveryDiscount: boolean;
  readonly isInCart: boolean;
};

/** A line for the cart. The product is no longer sold if it has no id. */
type ItemForCart = OrderItemSnapshot & { product: Product };

const SIDES_AND_DRINKS = ["sides", "drinks", "softDrinks"];

/**
 * One order of the member's history. What was ordered is matched to the menu that the guest sees now: that decides on
 * pictures, prices and on what can be ordered again.
 */
export class PastOrder {
  /** An `ORDER_UPDATE_STATUS`. Only an order that is followed has one. */
  status: string | null = null;
  readonly estimatedDeliveryTime: Date | null = null;

  /** Hidden from whoever compares or prints an order: it leads to the whole state of the app. */
  readonly #stores: RootStore;

  constructor(
    private readonly record: PastOrderRecord,
    stores: RootStore,
  ) {
    this.#stores = stores;
    makeObservable(this, {
      formattedOrderItems: computed,
      defaultFormattedOrderItems: computed,
      isAvailableAtCurrentRestaurant: computed,
      productNamesJoined: computed,
      highestCostItemWithImage: computed,
      showcaseProduct: computed,
    });
  }

  get id(): string {
    return this.record.id;
  }

  /** When it was placed. */
  get date(): Date {
    return new Date(this.record.date);
  }

  get pickupTime(): Date | null {
    return toDate(this.record.pickupTime);
  }

  get estimatedPickupTime(): Date | null {
    return toDate(this.record.estimatedPickupTime);
  }

  /** Until when a catering order can be changed. */
  get cutOffTime(): Date | null {
    return toDate(this.record.cutOffTime);
  }

  get isCateringCutoffPassed(): boolean {
    return !!this.cutOffTime && Date.now() > this.cutOffTime.getTime();
  }

  get cateringHeadcount(): number | null {
    return this.record.cateringHeadcount ?? null;
  }

  get isCateringDeliveryOrder(): boolean {
    return this.orderType === ORDER_TYPES.CATERING_DELIVERY;
  }

  get orderItems(): readonly PastOrderItem[] {
    return this.record.orderItems;
  }

  get orderType(): OrderType | null {
    return this.record.orderType ?? null;
  }

  /** Missing until the restaurants are loaded. */
  get restaurant(): Restaurant | undefined {
    return this.#stores.RestaurantStore.getRestaurantById(this.record.restaurantId ?? "");
  }

  /** The restaurant as it was sent with the order. */
  get restaurantDetails(): AnsweredOrder["restaurant"] {
    return this.record.restaurant ?? null;
  }

  /** Dollars. */
  get orderTotal(): number | null {
    return this.record.orderTotal ?? null;
  }

  /** How it was paid, in cents. */
  get orderTotalSplitArray(): AnsweredOrder["orderTotalSplitArray"] {
    return this.record.orderTotalSplitArray ?? null;
  }

  /** Cents. */
  get deliveryFee(): number | null {
    return this.record.deliveryFee ?? null;
  }

  get deliveryAddress(): AnsweredOrder["deliveryAddress"] {
    return this.record.deliveryAddress ?? null;
  }

  get deliveryNotes(): string | null {
    return this.record.deliveryNotes ?? null;
  }

  /** The courier's page. */
  get deliveryTrackingUrl(): string | null {
    return this.record.deliveryTrackingUrl ?? null;
  }

  /** The number of the table that it was served to. */
  get table(): string | null {
    return this.record.table ?? null;
  }

  get isRefunded(): boolean {
    return this.record.isRefunded ?? false;
  }

  get isRefundableAsGiftCard(): boolean {
    return this.record.isRefundableAsGiftCard ?? false;
  }

  /** The member may ask for help with it. */
  get isVisibleInHelpFlow(): boolean {
    return this.record.isVisibleInHelpFlow ?? false;
  }

  get isDelivery(): boolean {
    return this.orderType === ORDER_TYPES.DELIVERY || this.isCateringDeliveryOrder;
  }

  /** The member has yet to get it, and nobody brings it to their door. */
  get isBeingPrepared(): boolean {
    const { status } = this.record;
    return !!status && !this.isDelivery && status !== ORDER_UPDATE_STATUS.SERVED_BY_KITCHEN;
  }

  /** Of what ordering again orders. */
  get itemCount(): number {
    return this.itemsToReorder.reduce((count, { productQuantity }) => count + productQuantity, 0);
  }

  /** "3 days ago". */
  get formattedDate(): string {
    return dayjs(this.date).fromNow();
  }

  get formattedSimpleDate(): string {
    return this.#formatDate("DD MMM YYYY");
  }

  get formattedCateringDate(): string {
    return this.formattedSimpleDate;
  }

  get formattedCateringSimpleDate(): string {
    return this.#formatDate("D MMM YYYY");
  }

  get formattedCateringDateTime(): string {
    return this.#formatDate("MMMM Do YYYY, h:mm a");
  }

  /** Where the order was placed: its days and times read as the clocks there show them. */
  get clockZone(): TimeZone {
    return this.restaurantDetails?.timezone ?? this.restaurant?.clockZone;
  }

  get formattedPickupTime(): string | null {
    return this.pickupTime && wallClockAt(this.pickupTime, this.clockZone).format("D MMM YYYY [at] h:mm a");
  }

  get formattedRestaurantAddress(): string {
    const address = this.restaurantDetails?.address;
    if (!address) return "Address not available";
    const { address1, address2, suburb, state, postcode } = address;
    return [address1, address2, `${suburb} ${state} ${postcode}`].filter(Boolean).join(", ");
  }

  /** On the menu that the guest sees. */
  get formattedOrderItems(): FormattedItem[] {
    return this.#formatOn(this.#stores.MenuStore.menu);
  }

  /** On the market's usual menu, so that an order looks the same whatever restaurant is chosen. */
  get defaultFormattedOrderItems(): FormattedItem[] {
    return this.#formatOn(this.#stores.MenuStore.defaultMenu);
  }

  get defaultCateringFormattedOrderItems(): FormattedItem[] {
    return this.#formatOn(this.#stores.MenuStore.defaultCateringMenu);
  }

  get productNamesJoined(): string {
    return shortenList(this.formattedOrderItems.map(({ product }) => product.name).join(", "));
  }

  /** All but a gift that came with it. */
  get itemsToReorder(): readonly FormattedItem[] {
    return withoutGifts(this.formattedOrderItems);
  }

  get formattedForCart(): ItemForCart[] {
    return this.itemsToReorder.map(({ product, productChoices, productQuantity }) => ({
      product,
      quantity: productQuantity,
      choices: formatChoicesForCart(productChoices),
    }));
  }

  /** At least one of its items can be ordered. */
  get isAvailableAtCurrentRestaurant(): boolean {
    return this.itemsToReorder.some(({ product }) => isProductAvailable(product));
  }

  /** One of its items is. A meal counts as the item that it is made of. */
  get isEligibleForDeliveryDiscount(): boolean {
    return this.formattedOrderItems.some(
      ({ product }) => attemptToExtractMealProduct(product).isEligibleForDeliveryDiscount,
    );
  }

  /** The cart holds each product at least as often. A meal counts as the item that it is made of. */
  get isInCart(): boolean {
    const { CartStore } = this.#stores;
    return this.itemsToReorder.every(
      ({ product, productQuantity }) =>
        CartStore.productQuantityInCart(attemptToExtractMealProduct(product).id) >= productQuantity,
    );
  }

  /**
   * The dearest product, which stands for the whole order: a side or drink only if there is nothing else, and one
   * without a picture only if none has one.
   */
  get highestCostItemWithImage(): Product | null {
    const { MenuStore } = this.#stores;
    const products = withoutGifts(this.defaultFormattedOrderItems).map(({ product }) => product);
    const mains = products.filter(({ id, modifier }) => {
      const category = MenuStore.getProductCategory(id, MenuStore.defaultMenu);
      return modifier !== "SIDE" && !SIDES_AND_DRINKS.includes(category?.handle ?? "");
    });
    const candidates = mains.length > 0 ? mains : products;
    const pictured = candidates.filter(({ resolvedImage }) => resolvedImage);
    const [dearest] = [...(pictured.length > 0 ? pictured : candidates)].sort(
      (one, other) => other.prices.cents - one.prices.cents,
    );
    return dearest ?? null;
  }

  get showcaseProduct(): ShowcaseProduct | undefined {
    if (!this.highestCostItemWithImage) return undefined;
    const { id, name, longName, description, image, prices } = this.highestCostItemWithImage;
    const order = this;
    return {
      id,
      name,
      longName,
      description,
      image,
      prices,
      // Worked out when read: a tile that shows neither isn't drawn again with each change of the cart.
      get isEligibleForDeliveryDiscount() {
        return order.isEligibleForDeliveryDiscount;
      },
      get isInCart() {
        return order.isInCart;
      },
    };
  }

  /** Cents paid with points. */
  get loyaltyAmountCents(): number {
    return this.#stores.FeatureFlagStore.hasWholeDollarPoints ? this.#sumPaid({ withPoints: true }) : 0;
  }

  get pointsSpent(): number {
    return truncateToTwoDp((this.loyaltyAmountCents / 100) * POINTS_PER_DOLLAR);
  }

  get pointsSpentAmountFormatted(): string | null {
    return this.loyaltyAmountCents > 0 ? priceFormatter(this.loyaltyAmountCents) : null;
  }

  /** A refund may bring something else back than points. */
  get hasCostMoney(): boolean {
    return this.#sumPaid({ withPoints: false }) > 0;
  }

  get pointsEarned(): number {
    const { hasWholeDollarPoints } = this.#stores.FeatureFlagStore;
    if (!hasWholeDollarPoints) return 0;
    const moneyCents = this.#sumPaid({ withPoints: false });
    return calculateEarnedPoints({ moneyCents, deliveryFee: this.deliveryFee ?? 0, hasWholeDollarPoints });
  }

  get formattedTotal(): string | null {
    return this.orderTotal ? priceFormatter(centsFromDollars(this.orderTotal)) : null;
  }

  get formattedTotalAfterPoints(): string | null {
    return this.orderTotal ? priceFormatter(this.#centsAfterPoints()) : null;
  }

  /** What wasn't paid with points, shared among the guests of a catering order. */
  get formattedPricePerPerson(): string | null {
    if (!this.orderTotal || !this.cateringHeadcount) return null;
    return priceFormatter(this.#centsAfterPoints() / this.cateringHeadcount);
  }

  /** The chosen restaurant's menu, or what it offers with a dish, is yet to come: picks would be lost. */
  get lacksOptions(): boolean {
    const { hasMenu, preferences } = this.#stores.MenuStore;
    if (!hasMenu(preferences)) return true;
    return this.itemsToReorder.some(({ product }) => product.id && !product.isDetailedProduct);
  }

  /** Never fails, and takes a few seconds at most: ask `lacksOptions` again after it. */
  async loadOptions(): Promise<void> {
    const { MenuStore } = this.#stores;
    const loadMenuFirst = async () => {
      await MenuStore.initializeMenu();
      await loadProductDetails(this.orderItems, MenuStore);
    };
    await waitBriefly(loadMenuFirst());
  }

  /** Puts what can be ordered at the chosen restaurant into the cart, and tells the guest what can't. */
  addOrderItemsToCart(isCatering = false): void {
    reorder(this, this.#stores, { isCatering });
  }

  /** For a guest who wants it again where nothing of it can be ordered. */
  tellUnavailable(): void {
    tellUnavailable(this, this.#stores);
  }

  /** The server may refuse, and says why. */
  async cancelCateringOrder() {
    const client = await getEnv<StoreEnvironment>(this.#stores).getMemberClient();
    return client.mutate({ mutation: CANCEL_CATERING_ORDER, variables: { input: { orderUuid: this.id } } });
  }

  /** Without that menu, on the one that the guest sees. */
  #formatOn(menu: Menu | undefined): FormattedItem[] {
    const { logger } = getEnv<StoreEnvironment>(this.#stores);
    return formatOrderItems(this.orderItems, this.#stores.MenuStore, logger, menu);
  }

  #formatDate(pattern: string): string {
    return wallClockAt(this.date, this.clockZone).format(pattern);
  }

  #centsAfterPoints(): number {
    return Math.max(0, centsFromDollars(this.orderTotal ?? 0) - this.loyaltyAmountCents);
  }

  /** Cents. */
  #sumPaid({ withPoints }: { withPoints: boolean }): number {
    return (this.orderTotalSplitArray ?? [])
      .filter(({ paymentType }) => (paymentType === PAYMENT_TYPES.LOYALTY) === withPoints)
      .reduce((sum, { orderTotal }) => sum + (orderTotal ?? 0), 0);
  }
}

export function toDate(instant: string | null | undefined): Date | null {
  return instant ? new Date(instant) : null;
}
