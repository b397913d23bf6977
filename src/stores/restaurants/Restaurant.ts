import { computed, type IObservableValue, observable } from "mobx";
import {
  type ColorName,
  DATE_TIME_FORMATS,
  DEFAULT_RESTAURANT_CLOSING_OFFSET_IN_MINUTES,
  ORDER_TYPES,
  ORDER_TYPES_LABELS,
  type OrderType,
  PICKUP_TIME_INTERVAL,
  RESTAURANT_CLOSING_OFFSET_IN_MINUTES_BY_ORDER_TYPE,
} from "@/constants";
import { titleCase } from "@/formatters";
import { convert24To12Hour, format24Hour, formatDateString } from "@/time/dateTime";
import { type Dayjs, dayjs, type Instant } from "@/time/dayjs";
import { minuteNow } from "@/time/minuteNow";
import { instantOf, isKnownTimeZone, type TimeZone, wallClockAt } from "@/time/timeZones";
import { distanceBetween, type Position } from "./distanceBetween";
import type {
  Address,
  BlockedDay,
  CateringWindow,
  DeliveryServices,
  Holiday,
  OpeningHours,
  RestaurantRecord,
  Threshold,
} from "./RestaurantRecord";

/** From the opening to the closing instant; empty on a day without trading. */
export type TradingWindow =
  { openingTime: Dayjs; closingTime: Dayjs } | { openingTime?: undefined; closingTime?: undefined };

/** When orders of a type are taken. */
export type OrderingWindow = { orderStartTime: Dayjs; orderEndTime: Dayjs };

/** How a restaurant stands for an order type. */
export type StatusMessage = {
  /** What keeps a guest from ordering, or null. */
  alert: string | null;
  disableOptions: boolean;
  fontColour: Extract<ColorName, "grey500" | "errorPrimary">;
  subtitle: string;
};

export type PickupSlot = {
  /** ISO 8601 with the device's offset. */
  value: string;
  /** As clocks at the restaurant show it. */
  text: string;
  /** Only for a blocked catering time. */
  disabled?: true;
};

type ForOrderType = { orderType?: OrderType | null };
type ForOrderTypeAndDate = ForOrderType & { date?: Instant | null };

const MINUTE = 60_000;
const SLOT = PICKUP_TIME_INTERVAL * MINUTE;
const CLOSED = "Closed";

/** Minutes from opening to the first pick-up. */
const FIRST_PICKUP_AFTER = 30;

/** Metres. */
const FARTHEST_DISTANCE_SHOWN = 90_000;

/**
 * One restaurant. It stays the same object for the whole run, also when the server sends it anew.
 * Its days and times of day are those of the clocks at the restaurant, wherever the device is.
 */
export class Restaurant {
  private readonly record: IObservableValue<RestaurantRecord>;
  /** When the server sent the record, in milliseconds. */
  private receivedAt = Date.now();

  constructor(
    record: RestaurantRecord,
    /** Knows the day for which catering is being ordered, "YYYY-MM-DD". */
    private readonly orderingContext: { readonly cateringPickupDate?: string | null } = {},
  ) {
    this.record = observable.box(record, { deep: false });
  }

  /** Takes what the server sent anew. */
  update(record: RestaurantRecord): void {
    this.receivedAt = Date.now();
    this.record.set(record);
  }

  get id(): string {
    return this.record.get().id;
  }

  /** In capitals as a rule; `formattedName` is for reading. */
  get name(): string {
    return this.record.get().name;
  }

  /** IANA name. */
  get timezone(): string | null {
    return this.record.get().timezone ?? null;
  }

  get allHolidays(): readonly Holiday[] {
    return this.record.get().allHolidays ?? [];
  }

  get latitude(): number {
    return this.record.get().latitude;
  }

  get longitude(): number {
    return this.record.get().longitude;
  }

  get phone(): string | null {
    return this.record.get().phone ?? null;
  }

  get status(): string | null {
    return this.record.get().status ?? null;
  }

  /** As the server saw it when it sent the restaurant. If it didn't say, or opening or closing time has come since, as `isOpen`. */
  get openNow(): boolean {
    const { openNow } = this.record.get();
    const hasChanged = this.isOpen !== this.isOpenAt(this.receivedAt);
    return hasChanged ? this.isOpen : (openNow ?? this.isOpen);
  }

  get nextOpen(): string | null {
    return this.record.get().nextOpen ?? null;
  }

  /** Takes online orders at all. */
  get orderingEnabled(): boolean | null {
    return this.record.get().orderingEnabled ?? null;
  }

  /** Takes dine-in orders. */
  get tableOrderingEnabled(): boolean | null {
    return this.record.get().tableOrderingEnabled ?? null;
  }

  get deliveryEnabled(): boolean | null {
    return this.record.get().deliveryEnabled ?? null;
  }

  get pickUpEnabled(): boolean | null {
    return this.record.get().pickUpEnabled ?? null;
  }

  get cateringEnabled(): boolean | null {
    return this.record.get().cateringEnabled ?? null;
  }

  /** Offers catering for the same and the next day. */
  get cateringShortLeadTimes(): boolean {
    return this.record.get().cateringShortLeadTimes ?? false;
  }

  /** Dollars; `effectiveCateringMaxOrderValue` knows the day's own limit. */
  get cateringPickupWindowMaxOrderValueGlobal(): number | null {
    return this.record.get().cateringPickupWindowMaxOrderValueGlobal ?? null;
  }

  get address(): Address {
    return this.record.get().address;
  }

  get openingHours(): readonly OpeningHours[] {
    return this.record.get().openingHours;
  }

  get facilities(): Readonly<Record<string, boolean>> {
    return this.record.get().facilities ?? {};
  }

  get deliveryServices(): DeliveryServices | null {
    return this.record.get().deliveryServices ?? null;
  }

  get catering(): string | null {
    return this.record.get().catering ?? null;
  }

  /** Seconds east of UTC. */
  get utcOffset(): number {
    return this.record.get().utcOffset;
  }

  /** Extra preparation time for large orders. */
  get thresholds(): readonly Threshold[] {
    return this.record.get().thresholds ?? [];
  }

  /** Minutes to prepare an order. */
  get averageOrderTime(): number | null {
    return this.record.get().averageOrderTime ?? null;
  }

  get dineInGuestCheckoutEnabled(): boolean {
    return this.record.get().dineInGuestCheckoutEnabled ?? false;
  }

  get deliveryGuestCheckoutEnabled(): boolean {
    return this.record.get().deliveryGuestCheckoutEnabled ?? false;
  }

  get pickUpGuestCheckoutEnabled(): boolean {
    return this.record.get().pickUpGuestCheckoutEnabled ?? false;
  }

  get seoTitle(): string | null {
    return this.record.get().seoTitle ?? null;
  }

  /** Today is a public holiday here. */
  get isHoliday(): boolean {
    return this.record.get().isHoliday ?? false;
  }

  /** Catering rules by the weekday on which the order is placed. */
  get cateringWindow(): readonly CateringWindow[] {
    return this.record.get().cateringWindow ?? [];
  }

  get minimumCateringOrderSpend(): number | null {
    return this.record.get().minimumCateringOrderSpend ?? null;
  }

  get cateringBlockedTimeslots(): Readonly<Record<string, readonly BlockedDay[]>> | null {
    return this.record.get().cateringBlockedTimeslots ?? null;
  }

  get formattedName(): string | null {
    return this.name ? titleCase(this.name.toLowerCase()) : null;
  }

  get formattedAddress(): string {
    const { address1, suburb, state, postcode } = this.address;
    return `${address1}, ${suburb} ${state} ${postcode}`;
  }

  get formattedFacilities(): string[] {
    const facilities = Object.entries(this.facilities).filter(([, isOffered]) => isOffered === true);
    return facilities.map(([name]) => titleCase(name));
  }

  get formattedDeliveryServices(): Partial<DeliveryServices> {
    return Object.fromEntries(Object.entries(this.deliveryServices ?? {}).filter(([, { live }]) => live));
  }

  get seoTitleString(): string {
    return this.seoTitle ?? this.name;
  }

  /** Metres. */
  distanceToRestaurant(position: Position): number {
    return distanceBetween(position, this);
  }

  formattedDistanceToRestaurant(position: Position): string {
    const distance = this.distanceToRestaurant(position);
    return distance > FARTHEST_DISTANCE_SHOWN ? ">90km" : `${(distance / 1000).toFixed(1)}km`;
  }

  utcOffsetAs(unit: "hours" | "minutes" | "seconds"): number {
    return this.utcOffset / { hours: 3600, minutes: 60, seconds: 1 }[unit];
  }

  /** Today's row of the opening hours. */
  get todaysOpeningHours(): Partial<OpeningHours> {
    return this.tradingHoursForWeekday(weekdayOf(this.today)) ?? {};
  }

  /** Doesn't open at all today. */
  get isClosed(): boolean {
    return this.isClosedOn(this.today);
  }

  /** Takes the weekday in any letter case. */
  tradingHoursForWeekday(weekday: string): OpeningHours | undefined {
    return this.openingHours.find(({ day }) => day.toLowerCase() === weekday.toLowerCase());
  }

  /** The hours of the day that contains the instant. */
  tradingHoursForDate(instant: Instant): TradingWindow {
    return this.tradingHoursOn(wallClockAt(instant, this.clockZone));
  }

  /** The hours that count at an instant: until yesterday's have ended, those, and then today's. */
  tradingHoursForPointInTime(instant: Instant): TradingWindow {
    const day = wallClockAt(instant, this.clockZone);
    const yesterdays = this.tradingHoursOn(day.subtract(1, "day"));
    const areRunning = yesterdays.closingTime && !dayjs(instant).isAfter(yesterdays.closingTime);
    return areRunning ? yesterdays : this.tradingHoursOn(day);
  }

  get isOpen(): boolean {
    return this.isOpenNow.get();
  }

  /** Whoever shows it is drawn again when it changes, not each minute. */
  private readonly isOpenNow = computed(() => this.isOpenAt(minuteNow()));

  /** From now on, without a break: hours that begin as the present ones end go on from them. Some restaurants never close. */
  staysOpenUntil(instant: Instant): boolean {
    const { closingTime } = this.tradingHoursForPointInTime(minuteNow());
    if (!closingTime) return false;
    return (
      closingTime.isAfter(instant) || closingTime.isSame(this.tradingHoursForDate(closingTime).openingTime)
    );
  }

  /** When orders of a type are taken: today, or on the calendar day of `date`. */
  activeTradingHours({ orderType, date }: ForOrderTypeAndDate = {}): OrderingWindow | undefined {
    const hours = date
      ? this.tradingHoursOn(calendarDay(date))
      : this.tradingHoursForPointInTime(minuteNow());
    if (!hours.openingTime) return undefined;
    return {
      orderStartTime: hours.openingTime.add(FIRST_PICKUP_AFTER, "minute"),
      orderEndTime: hours.closingTime.subtract(closingOffset(orderType), "minute"),
    };
  }

  getIsOrderingEnabledForOrderType({ orderType }: ForOrderType): boolean {
    switch (orderType) {
      case ORDER_TYPES.PICK_UP:
        return !!this.pickUpEnabled;
      case ORDER_TYPES.DINE_IN:
        return !!this.tableOrderingEnabled;
      case ORDER_TYPES.DELIVERY:
        return !!this.deliveryEnabled;
      case ORDER_TYPES.CATERING:
        return !!this.cateringEnabled;
      case ORDER_TYPES.CATERING_DELIVERY:
        return !!this.cateringEnabled && !!this.deliveryEnabled;
      default:
        return true;
    }
  }

  /** Orders of this type can be placed now. */
  getIsAcceptingOrders({ orderType }: ForOrderType = {}): boolean {
    return this.getFormattedStatusMessage({ orderType }).alert === null;
  }

  /** How the restaurant stands now for orders of this type. */
  getFormattedStatusMessage({ orderType }: ForOrderType = {}): StatusMessage {
    const messages = this.getStatusMessages({ orderType });
    const takesOrderType = this.getIsOrderingEnabledForOrderType({ orderType });
    if (!this.orderingEnabled) return messages.restaurantNotTradingOnline;
    if (!takesOrderType) return messages.restaurantNotTradingForOrderType;
    if (this.isClosed) return messages.restaurantOpeningHoursClosed;

    const hasPickupTimes = this.pickupInstants({ orderType }).length > 0;
    if (isCatering(orderType)) return hasPickupTimes ? messages.restaurantOpen : messages.restaurantOffline;
    if (hasPickupTimes) return this.isOpen ? messages.restaurantOpen : messages.restaurantClosedMessage;

    // Too late for a pick-up time, but not for an order that is made at once.
    const isTakingOrders =
      this.isOpen && this.staysOpenUntil(minuteNow() + closingOffset(orderType) * MINUTE);
    return isTakingOrders ? messages.restaurantOpen : messages.restaurantOffline;
  }

  getStatusMessages({ orderType }: ForOrderType = {}) {
    const { formattedOpeningTime } = this;
    const orderTypeLabel = (orderType && ORDER_TYPES_LABELS[orderType]) ?? "";
    const hasPickupTimes = () => this.pickupInstants({ orderType }).length > 0;
    const describeClosing = () => `Open until ${this.formattedClosingTime}`;
    return {
      restaurantClosedMessage: {
        alert: `Restaurant taking orders from ${formattedOpeningTime}`,
        get disableOptions() {
          return !hasPickupTimes();
        },
        fontColour: "errorPrimary",
        subtitle: `Closed, opens at ${formattedOpeningTime}`,
      },
      restaurantOpen: {
        alert: null,
        disableOptions: false,
        fontColour: "grey500",
        get subtitle() {
          return describeClosing();
        },
      },
      restaurantOpeningHoursClosed: {
        alert: "This restaurant is currently closed",
        disableOptions: true,
        fontColour: "errorPrimary",
        subtitle: "Not taking online orders",
      },
      restaurantOffline: {
        alert: "Sorry we’re no longer taking online orders today.",
        disableOptions: false,
        fontColour: "errorPrimary",
        subtitle: "Not taking online orders",
      },
      restaurantNotTradingOnline: {
        alert: "Sorry we’re not currently taking online orders.",
        disableOptions: true,
        fontColour: "errorPrimary",
        subtitle: "Not taking online orders",
      },
      restaurantNotTradingForOrderType: {
        alert: `Sorry we’re not currently taking orders for ${orderTypeLabel}.`,
        disableOptions: true,
        fontColour: "errorPrimary",
        subtitle: `Not taking orders for ${orderTypeLabel}`,
      },
    } satisfies Record<string, StatusMessage>;
  }

  get isOpenText(): string {
    return this.isOpen ? "Open now" : this.nextOpenTimeMessage();
  }

  nextOpenTimeMessage(): string {
    if (!this.nextOpen) return "Currently closed";
    const opening = wallClockAt(this.nextOpen, this.clockZone);
    const message = `Currently closed, opens at ${opening.format("h:mm A")}`;
    if (opening.isSame(this.today, "day")) return message;
    return opening.isSame(this.today.add(1, "day"), "day") ? `${message} tomorrow` : "Currently closed";
  }

  formattedTradingHours({ openingTime, closingTime }: Omit<OpeningHours, "day">): string {
    if (openingTime === CLOSED || closingTime === CLOSED) return CLOSED;
    return `${convert24To12Hour(openingTime)} - ${convert24To12Hour(closingTime)}`;
  }

  get formattedOpeningTime(): string {
    return formatRowTime(this.todaysOpeningHours.openingTime);
  }

  /** After midnight it may be last night's. */
  get formattedClosingTime(): string {
    const { closingTime } = this.tradingHoursForPointInTime(minuteNow());
    return closingTime ? formatDateString(closingTime, this.clockZone) : CLOSED;
  }

  /** When it closes, or else when it opens next. */
  get formattedOpeningHour(): string {
    if (this.isOpen) return this.formattedClosingTime;
    const { openingTime } = this.tradingHoursOn(this.today);
    if (openingTime && minuteNow() < openingTime.valueOf()) return this.formattedOpeningTime;
    return formatRowTime(this.tradingHoursForWeekday(weekdayOf(this.today.add(1, "day")))?.openingTime);
  }

  /** Today's pick-up times from now on; for catering all of today's, as it is ordered for other days. */
  availablePickupTimes({ orderType }: ForOrderType = {}): PickupSlot[] {
    return this.pickupInstants({ orderType }).map((instant) => this.pickupSlotAt(instant));
  }

  /** The pick-up times of a day; for catering without those too soon today, and with the blocked ones marked. */
  availablePickupTimesWithBlockSlots({ orderType, date }: ForOrderTypeAndDate = {}): PickupSlot[] {
    const instants = this.pickupInstants({ orderType, date });
    if (!isCatering(orderType)) return instants.map((instant) => this.pickupSlotAt(instant));
    if (this.isSameDayCateringPastCutoff(date)) return [];

    const earliest = date && this.isToday(date) ? this.earliestSameDayCatering : 0;
    const blockedTimes = this.getBlockedTimeSlotsForDate(date ?? isoDate(this.today));
    return instants
      .filter((instant) => instant >= earliest)
      .map((instant) => {
        const slot = this.pickupSlotAt(instant);
        const isBlocked = blockedTimes.includes(format24Hour(wallClockAt(instant, this.clockZone)));
        return isBlocked ? { ...slot, disabled: true } : slot;
      });
  }

  /** Today's rules for placing a catering order. */
  get todaysCateringWindow(): CateringWindow | undefined {
    return this.cateringWindow.find(({ dayIndex }) => dayIndex === this.today.day());
  }

  /** True for today once an order placed now couldn't be prepared before the cut-off. */
  isSameDayCateringPastCutoff(date?: Instant | null): boolean {
    const cutOff = this.todaysCateringWindow?.cateringPickupWindowSameDayCutOffTime;
    if (!date || !this.isToday(date) || !cutOff) return false;
    const leadTime = this.todaysCateringWindow?.cateringPickupWindowSameDayLeadTimeInMin ?? 0;
    return minuteNow() + leadTime * MINUTE > instantOf(this.today, cutOff, this.clockZone);
  }

  /** Dollars: the largest catering order taken for today or tomorrow; null for no limit. */
  get effectiveCateringMaxOrderValue(): number | null {
    return (
      this.todaysCateringWindow?.cateringPickupWindowMaxOrderValue ??
      this.cateringPickupWindowMaxOrderValueGlobal
    );
  }

  get cateringStandardLeadTimeHoursForToday(): number | null {
    return this.todaysCateringWindow?.cateringStandardLeadTimeHours || null;
  }

  /** The "HH:mm" times at which no catering can be picked up on that day. */
  getBlockedTimeSlotsForDate(date: Instant): readonly string[] {
    const day = isoDate(calendarDay(date));
    const blockedDays = this.cateringBlockedTimeslots?.[this.id] ?? [];
    return blockedDays.find((blocked) => blocked.date === day)?.blockTimeSlots ?? [];
  }

  /** The public holiday on the day for which catering is being ordered. */
  get cateringPickupDateHoliday(): Holiday | null {
    const { cateringPickupDate } = this.orderingContext;
    if (!cateringPickupDate) return null;
    const day = calendarDay(cateringPickupDate).format("DDMM");
    return this.allHolidays.find((holiday) => holiday.date === day) ?? null;
  }

  get isCateringPickupDateHoliday(): boolean {
    return this.cateringPickupDateHoliday !== null;
  }

  /** The offset of today counts only where the zone is unknown: it is wrong across a change of clocks. */
  get clockZone(): TimeZone {
    return this.timezone && isKnownTimeZone(this.timezone) ? this.timezone : this.utcOffsetAs("minutes");
  }

  private get today(): Dayjs {
    return wallClockAt(minuteNow(), this.clockZone);
  }

  private isClosedOn(day: Dayjs): boolean {
    const { openingTime, closingTime } = this.tradingHoursForWeekday(weekdayOf(day)) ?? {};
    return openingTime === CLOSED && closingTime === CLOSED;
  }

  private isOpenAt(instant: number): boolean {
    const today = wallClockAt(instant, this.clockZone);
    if (this.isClosedOn(today)) return false;
    return [today.subtract(1, "day"), today].some((day) => {
      const { openingTime, closingTime } = this.tradingHoursOn(day);
      return !!openingTime && instant >= openingTime.valueOf() && instant < closingTime.valueOf();
    });
  }

  private isToday(date: Instant): boolean {
    return calendarDay(date).isSame(this.today, "day");
  }

  private tradingHoursOn(day: Dayjs): TradingWindow {
    const hours = this.tradingHoursForWeekday(weekdayOf(day));
    if (!hours || hours.openingTime === CLOSED || hours.closingTime === CLOSED) return {};
    const opening = instantOf(day, hours.openingTime, this.clockZone);
    const closing = instantOf(day, hours.closingTime, this.clockZone);
    // It trades past midnight.
    const nextDay = () => instantOf(day.add(1, "day"), hours.closingTime, this.clockZone);
    return { openingTime: dayjs(opening), closingTime: dayjs(closing > opening ? closing : nextDay()) };
  }

  private pickupInstants({ orderType, date }: ForOrderTypeAndDate): number[] {
    const orderingWindow = this.activeTradingHours({ orderType, date });
    if (!orderingWindow) return [];
    const earliest = isCatering(orderType) ? 0 : minuteNow() + SLOT;
    const last = orderingWindow.orderEndTime.valueOf();
    const instants: number[] = [];
    for (let instant = orderingWindow.orderStartTime.valueOf(); instant <= last; instant += SLOT) {
      if (instant >= earliest) instants.push(instant);
    }
    return instants;
  }

  private pickupSlotAt(instant: number): PickupSlot {
    return { value: dayjs(instant).format(), text: formatDateString(instant, this.clockZone) };
  }

  private get earliestSameDayCatering(): number {
    const rules = this.todaysCateringWindow;
    const leadTime = rules?.cateringPickupWindowSameDayLeadTimeInMin;
    const cutOff = rules?.cateringPickupWindowSameDayCutOffTime;
    const minuteReady = Math.floor(minuteNow() / MINUTE + (leadTime ?? 0)) * MINUTE;
    return Math.max(
      leadTime ? Math.ceil(minuteReady / SLOT) * SLOT + SLOT : 0,
      cutOff ? instantOf(this.today, cutOff, this.clockZone) : 0,
    );
  }
}

function formatRowTime(time = CLOSED): string {
  return time === CLOSED ? CLOSED : convert24To12Hour(time);
}

function weekdayOf(day: Dayjs): string {
  return day.format(DATE_TIME_FORMATS.TIME_FULL_DAY);
}

function isoDate(day: Dayjs): string {
  return day.format(DATE_TIME_FORMATS.DATE_API_FORMAT);
}

/** The day that a date picker on the device shows for it. */
function calendarDay(date: Instant): Dayjs {
  return wallClockAt(date, null).startOf("day");
}

/** Minutes from the last order of a type to closing time. */
function closingOffset(orderType: OrderType | null | undefined): number {
  return (
    (orderType && RESTAURANT_CLOSING_OFFSET_IN_MINUTES_BY_ORDER_TYPE[orderType]) ??
    DEFAULT_RESTAURANT_CLOSING_OFFSET_IN_MINUTES
  );
}

function isCatering(orderType: OrderType | null | undefined): boolean {
  return orderType === ORDER_TYPES.CATERING || orderType === ORDER_TYPES.CATERING_DELIVERY;
}
