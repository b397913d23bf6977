import { compareStructural, computed, makeObservable } from "mobx";
import { colors, OFFER_TYPES, OFFER_TYPES_LABELS, PRODUCT_EXISTS_IN_CART_KEY } from "@/constants";
import type { ResultOf } from "@/services/api/graphql";
import { formatMonthDayDate } from "@/time/dateTime";
import { dayjs } from "@/time/dayjs";
import type { Product } from "../menu/Product";
import type { RootStore } from "../RootStore";
import {
  type ChoiceLabel,
  getExtrasNotInCartForOfferAndOrderItem,
  getOrderItemsWithSomeOfferExtrasInCart,
  getProductsForExtraOffer,
} from "./offerExtras";
import type { OFFER_FIELDS } from "./offerFields";

type AnsweredOffer = ResultOf<typeof OFFER_FIELDS>;

/** An offer as the server sends it. */
export type OfferRecord = Pick<AnsweredOffer, "id"> & Partial<AnsweredOffer>;

const COLORS = {
  [OFFER_TYPES.RESTAURANT]: colors.offerInRestaurant,
  [OFFER_TYPES.ONLINE]: colors.offerOnline,
  [OFFER_TYPES.BOTH]: colors.offerBoth,
};

/** One offer or promo code, as the server sent it. A newer answer brings new offers for those that changed. */
export class Offer {
  constructor(
    private readonly record: OfferRecord,
    /** Knows the menu and the cart, to which the offer is applied. */
    private readonly root?: RootStore,
  ) {
    makeObservable(this, { productOfferChoices: computed, extrasInMenuApplicableForOffer: computed });
  }

  isLike(record: OfferRecord): boolean {
    return compareStructural(this.record, record);
  }

  get id(): string {
    return this.record.id;
  }

  /** Scanned in the restaurant. */
  get barcode(): string {
    return this.record.barcode ?? "";
  }

  get name(): string {
    return this.record.name ?? "";
  }

  /** One line, by which analytics know the offer too. */
  get description(): string {
    return this.record.description ?? "";
  }

  get longDescription(): string {
    return this.record.longDescription ?? "";
  }

  get image(): string {
    return this.record.image ?? "";
  }

  /** One of `DISCOUNT_TYPES`, as far as the app knows it. */
  get discountType(): string {
    return this.record.discountType ?? "";
  }

  /** Dollars, or a percentage for the percentage types. PRICE_OVERRIDE sells at this price. */
  get discountAmount(): number {
    return this.record.discountAmount ?? 0;
  }

  /** The most that it takes off, in dollars; 0 is no limit. */
  get discountLimit(): number {
    return this.record.discountLimit ?? 0;
  }

  get discountUsage(): number {
    return this.record.discountUsage ?? 0;
  }

  get startDate(): string {
    return this.record.startDate ?? "";
  }

  get expiryDate(): string {
    return this.record.expiryDate ?? "";
  }

  /** Names the offer in an order. */
  get hash(): string {
    return this.record.hash ?? "";
  }

  /** For the text of the server's error about it. */
  get minOrderValue(): number | null {
    return this.record.minOrderValue ?? null;
  }

  /** Cents that the order must come to after the discount. */
  get minimumOrderSpend(): number {
    return this.record.minimumOrderSpend ?? 0;
  }

  /** The products or extras that it applies to; any, if there are none. */
  get plus(): readonly string[] {
    return this.record.plus ?? [];
  }

  get restaurantIds(): readonly string[] {
    return this.record.restaurantIds ?? [];
  }

  /** Codes of the kinds of sale that it is for. */
  get saleTypeList(): readonly number[] {
    return this.record.saleTypeList ?? [];
  }

  /** Bits: see `OFFER_TYPES`. */
  get type(): number {
    return this.record.type ?? 0;
  }

  get isPromoCode(): boolean | null {
    return this.record.isPromoCode ?? null;
  }

  get formattedStartDate(): string {
    return this.formatDay(this.startDate);
  }

  get formattedExpiryDate(): string {
    return this.formatDay(this.expiryDate);
  }

  get isAvailableInRestaurant(): boolean {
    return (this.type & OFFER_TYPES.RESTAURANT) !== 0;
  }

  get isAvailableOnline(): boolean {
    return (this.type & OFFER_TYPES.ONLINE) !== 0;
  }

  /** It can be used in an order. One that doesn't say where it is redeemed can, too. */
  get isForOrders(): boolean {
    return this.placeToRedeem !== OFFER_TYPES.RESTAURANT;
  }

  get formattedLabel(): string {
    return OFFER_TYPES_LABELS[this.placeToRedeem];
  }

  get colors() {
    return COLORS[this.placeToRedeem];
  }

  /** The products of the shown menu that it applies to. */
  get productOfferChoices(): Product[] {
    return this.plus.flatMap((plu) => this.root?.MenuStore.getProductByPartialId(plu) ?? []);
  }

  get isMealProductOffer(): boolean {
    return this.productOfferChoices.some((product) => product.isMealProduct);
  }

  /** The order already holds something that it applies to. A line may still be of another menu than the shown one. */
  get cartIsValidForOffer(): boolean {
    if (!this.root) return false;
    const { CartStore } = this.root;
    const offeredPlus = this.productOfferChoices.map(({ plu }) => plu);
    return (
      CartStore.orderItems.some(({ product }) => product && offeredPlus.includes(product.plu)) ||
      getOrderItemsWithSomeOfferExtrasInCart(this.plus, CartStore).length > 0
    );
  }

  /** What can be ordered with the offer. What the cart would refuse is disabled, such as breakfast at lunchtime. */
  get availableProductOfferChoicesLabels(): ChoiceLabel[] {
    if (!this.isForOrders) return [];
    const labels = this.productOfferChoices.map((product) => ({
      label: product.name,
      value: product.id,
      image: product.image,
      disabled: !product.isAvailable || !product.isSold || !this.root?.MenuStore.isOpen(product),
    }));
    const existing = { label: "Apply offer to item in order", value: PRODUCT_EXISTS_IN_CART_KEY };
    return this.cartIsValidForOffer ? [existing, ...labels] : labels;
  }

  /** The PLUs of the extras on the shown menu that it applies to. */
  get extrasInMenuApplicableForOffer(): string[] {
    if (this.plus.length === 0) return [];
    const products = this.root?.MenuStore.menu?.products ?? [];
    const extras = products.flatMap(({ extraChoice }) => extraChoice?.options ?? []);
    return [...new Set(extras.map(({ plu }) => plu))].filter((plu) => this.plus.includes(plu));
  }

  /** It gives an extra, not a product. */
  get isForExtras(): boolean {
    return this.extrasInMenuApplicableForOffer.length > 0;
  }

  /** The lines of the order that can take an extra with the offer. */
  get availableExtraOfferProductChoicesLabels(): ChoiceLabel[] {
    if (!this.root || !this.isForOrders) return [];
    return getProductsForExtraOffer(this.plus, this.root.CartStore);
  }

  /** The extras that one of these lines can take. */
  getAvailableExtraOfferExtraChoicesLabels(orderItemId: string | undefined): ChoiceLabel[] {
    if (!this.root) return [];
    return getExtrasNotInCartForOfferAndOrderItem(
      this.plus,
      this.root.CartStore,
      orderItemId,
      this.discountAmount,
    );
  }

  /** The day at the restaurant that the guest orders from. One without a time is the same everywhere. */
  private formatDay(date: string): string {
    if (!dayjs(date).isValid()) return "";
    const clockZone = date.includes("T") ? this.root?.OrderingContextStore.restaurant?.clockZone : undefined;
    return formatMonthDayDate(date, clockZone);
  }

  private get placeToRedeem() {
    if (this.isAvailableInRestaurant === this.isAvailableOnline) return OFFER_TYPES.BOTH;
    return this.isAvailableOnline ? OFFER_TYPES.ONLINE : OFFER_TYPES.RESTAURANT;
  }
}
