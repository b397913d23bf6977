import { DATE_TIME_FORMATS } from "@/constants";
import { type FormattedPoints, pointsFormatter, priceFormatter } from "@/formatters";
import type { ResultOf } from "@/services/api/graphql";
import { type Dayjs, dayjs } from "@/time/dayjs";
import { wallClockAt } from "@/time/timeZones";
import type { RootStore } from "../RootStore";
import type { Restaurant } from "../restaurants/Restaurant";
import { Price } from "./Price";
import type { GET_TRANSACTIONS } from "./transactionQueries";

type TransactionRecord = ResultOf<typeof GET_TRANSACTIONS>["transactions"][number];
type ItemRecord = TransactionRecord["transactionItems"][number];

/** The flags, and the restaurants by id. */
type Siblings = Pick<RootStore, "FeatureFlagStore" | "RestaurantStore">;

/** Marks the item by which the member paid with points. */
const REDEMPTION = "Loyalty redemption";

/** One movement of the member's points, as the server sent it. Where a point is worth a dollar, it says so. */
export class Transaction extends Price {
  readonly transactionItems: readonly TransactionItem[];

  constructor(
    private readonly record: TransactionRecord,
    private readonly stores: Siblings,
  ) {
    super(record.price);
    this.transactionItems = (record.transactionItems ?? []).map((item) => new TransactionItem(item, stores));
  }

  get id(): string {
    return this.record.id;
  }

  get date(): Dayjs {
    return dayjs(this.record.date);
  }

  /** The kind of movement. */
  get description(): string {
    return this.record.description;
  }

  /** The points aren't confirmed yet. */
  get isPending(): boolean {
    return this.record.isPending ?? false;
  }

  /** Negative when spent. */
  get points(): number {
    return this.record.points;
  }

  /** Missing until the restaurants are loaded. */
  get restaurant(): Restaurant | undefined {
    const { restaurantId } = this.record;
    return restaurantId ? this.stores.RestaurantStore.getRestaurantById(restaurantId) : undefined;
  }

  get restaurantName(): string {
    return this.restaurant?.name ?? "";
  }

  /** By the restaurant's clock. */
  get formattedDate(): string {
    return wallClockAt(this.date, this.restaurant?.clockZone).format(
      `${DATE_TIME_FORMATS.DATE_STRING}, ${DATE_TIME_FORMATS.TIME_DEFAULT}`,
    );
  }

  get formattedPoints(): FormattedPoints {
    return formatPoints(this.points, this.stores);
  }

  get formattedPointsInDollars(): string | null {
    return this.stores.FeatureFlagStore.hasWholeDollarPoints ? inDollars(this.formattedPoints) : null;
  }

  /** Cents paid with points. */
  get loyaltyRedemptionCents(): number {
    return this.transactionItems
      .filter(({ productName }) => productName === REDEMPTION)
      .reduce((cents, { price }) => cents + Math.abs(price), 0);
  }

  get pointsEarned(): number {
    return Math.max(0, this.points);
  }

  get pointsUsed(): number {
    return this.loyaltyRedemptionCents / 100 || Math.max(0, -this.points);
  }

  /** A purchase can earn points and use some; null where it did neither, or where points aren't dollars. */
  get formattedPointsEarned(): FormattedPoints | null {
    return this.formatBreakdown(this.pointsEarned);
  }

  get formattedPointsEarnedInDollars(): string | null {
    return this.formattedPointsEarned && inDollars(this.formattedPointsEarned);
  }

  get formattedPointsUsed(): FormattedPoints | null {
    return this.formatBreakdown(-this.pointsUsed);
  }

  get formattedPointsUsedInDollars(): string | null {
    return this.formattedPointsUsed && inDollars(this.formattedPointsUsed);
  }

  private formatBreakdown(points: number): FormattedPoints | null {
    return points !== 0 && this.stores.FeatureFlagStore.hasWholeDollarPoints
      ? formatPoints(points, this.stores)
      : null;
  }
}

/** A product of the purchase, or what was paid with points: then its price is negative. */
export class TransactionItem extends Price {
  constructor(
    private readonly record: ItemRecord,
    private readonly stores: Siblings,
  ) {
    super(record.price);
  }

  get productId(): string | null {
    return this.record.productId ?? null;
  }

  get productName(): string {
    return this.record.productName;
  }

  get quantity(): number {
    return this.record.quantity;
  }

  /** Negative when spent. */
  get points(): number {
    return this.record.points;
  }

  get formattedPoints(): FormattedPoints {
    return formatPoints(this.points, this.stores);
  }
}

function formatPoints(points: number, stores: Siblings): FormattedPoints {
  return pointsFormatter(points, { abbreviated: stores.FeatureFlagStore.hasWholeDollarPoints });
}

/** Without the sign. */
function inDollars({ value }: FormattedPoints): string {
  return priceFormatter(value * 100);
}
