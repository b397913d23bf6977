import { computed, makeObservable } from "mobx";
import { getEnv } from "mobx-state-tree";
import { type OrderType, PAYMENT_TYPES, POINTS_PER_DOLLAR } from "@/constants";
import { centsFromDollars, priceFormatter, shortenList, truncateToTwoDp } from "@/formatters";
import type { ResultOf } from "@/services/api/graphql";
import { dayjs } from "@/time/dayjs";
import type { StoreEnvironment } from "../environment";
import type { OrderItemSnapshot } from "../lines/OrderItemFields";
import { hasWholeDollarPoints } from "../member/hasWholeDollarPoints";
import type { Product } from "../menu/Product";
import type { RootStore } from "../RootStore";
import type { Restaurant } from "../restaurants/Restaurant";
import { type FormattedItem, formatChoicesForCart, formatOrderItems } from "./formatOrderItems";
import { CANCEL_CATERING_ORDER, type GET_ORDERS } from "./historyQueries";
import { reorder } from "./reorder";

type AnsweredOrder = ResultOf<typeof GET_ORDERS>["orders"][number];

/** An order as the server sends it; one that is still in progress has fewer fields. */
export type PastOrderRecord = Pick<AnsweredOrder, "id" | "date" | "orderItems"> & Partial<AnsweredOrder>;

/** Its prices are dollars for one unit, options apart. */
export type PastOrderItem = AnsweredOrder["orderItems"][number];

/** A line for the cart. The product is no longer sold if it has no id. */
type ItemForCart = OrderItemSnapshot & { product: Product };

const SIDES_AND_DRINKS = ["sides", "drinks", "softDrinks"];

/**
 * One order of the member's history. What was ordered is matched to the menu that the guest sees now: that decides on
 * pictures, prices and on what can be ordered again.
 */
export class PastOrder {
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

  get itemCount(): number {
    return this.orderItems.reduce((count, { quantity }) => count + quantity, 0);
  }

  /** "3 days ago". */
  get formattedDate(): string {
    return dayjs(this.date).fromNow();
  }

  /** On the menu that the guest sees. */
  get formattedOrderItems(): FormattedItem[] {
    return formatOrderItems(this.orderItems, this.#stores);
  }

  /** On the market's usual menu, so that an order looks the same whatever restaurant is chosen. */
  get defaultFormattedOrderItems(): FormattedItem[] {
    return formatOrderItems(this.orderItems, this.#stores, this.#stores.MenuStore.defaultMenu);
  }

  get productNamesJoined(): string {
    return shortenList(this.formattedOrderItems.map(({ product }) => product.name).join(", "));
  }

  get formattedForCart(): ItemForCart[] {
    return this.formattedOrderItems.map(({ product, productChoices, productQuantity }) => ({
      product,
      quantity: productQuantity,
      choices: formatChoicesForCart(productChoices),
    }));
  }

  /** At least one of its items can be ordered. */
  get isAvailableAtCurrentRestaurant(): boolean {
    return this.formattedOrderItems.some(({ product }) => product.isAvailable);
  }

  /**
   * The dearest product, which stands for the whole order: a side or drink only if there is nothing else, and one
   * without a picture only if none has one.
   */
  get showcaseProduct(): Product | undefined {
    const { MenuStore } = this.#stores;
    const products = this.defaultFormattedOrderItems.map(({ product }) => product);
    const mains = products.filter(({ id, modifier }) => {
      const category = MenuStore.getProductCategory(id, MenuStore.defaultMenu);
      return modifier !== "SIDE" && !SIDES_AND_DRINKS.includes(category?.handle ?? "");
    });
    const candidates = mains.length > 0 ? mains : products;
    const pictured = candidates.filter(({ resolvedImage }) => resolvedImage);
    const [dearest] = [...(pictured.length > 0 ? pictured : candidates)].sort(
      (one, other) => other.prices.cents - one.prices.cents,
    );
    return dearest;
  }

  /** Cents paid with points. */
  get loyaltyAmountCents(): number {
    return hasWholeDollarPoints(this.#stores) ? this.#sumPaid({ withPoints: true }) : 0;
  }

  get pointsSpent(): number {
    return truncateToTwoDp((this.loyaltyAmountCents / 100) * POINTS_PER_DOLLAR);
  }

  get pointsSpentAmountFormatted(): string | null {
    return this.loyaltyAmountCents > 0 ? priceFormatter(this.loyaltyAmountCents) : null;
  }

  /** One for every ten dollars that were paid otherwise than with points. The delivery earns none. */
  get pointsEarned(): number {
    if (!hasWholeDollarPoints(this.#stores)) return 0;
    const paid = this.#sumPaid({ withPoints: false });
    return Math.round(Math.max(0, paid - (this.deliveryFee ?? 0)) / 10) / 100;
  }

  get formattedTotal(): string | null {
    return this.orderTotal ? priceFormatter(centsFromDollars(this.orderTotal)) : null;
  }

  get formattedTotalAfterPoints(): string | null {
    if (!this.orderTotal) return null;
    return priceFormatter(Math.max(0, centsFromDollars(this.orderTotal) - this.loyaltyAmountCents));
  }

  /** Puts what can be ordered at the chosen restaurant into the cart, and tells the guest what can't. */
  addOrderItemsToCart(isCatering = false): void {
    reorder(this, this.#stores, { isCatering });
  }

  /** The server may refuse, and says why. */
  async cancelCateringOrder() {
    const client = await getEnv<StoreEnvironment>(this.#stores).getApiClient();
    return client.mutate({ mutation: CANCEL_CATERING_ORDER, variables: { input: { orderUuid: this.id } } });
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
