/*
 * Checks how a restaurant turns its opening rows, the order type and the current time into an open
 * state, status messages, pick-up slots and texts. A fake clock starts each test at noon on a
 * Tuesday in Melbourne, and tests that need another time move it before they read a result.
 * Trading windows come first because status and pick-up times are derived from them; catering
 * rules then narrow the slots further. Expected instants carry their own offset, so they hold
 * whatever zone the machine is in.
 */
import { autorun, runInAction } from "mobx";
import type { OrderType } from "@/constants";
import { aRestaurant, aRestaurantRecord, openingHours } from "../../../testing/builders/restaurants";
import { Restaurant } from "./Restaurant";
import type { RestaurantRecord } from "./RestaurantRecord";

// Melbourne is at +11:00 in March; 5 March 2024 is a Tuesday.
const tuesdayAt = (time: string) => new Date(`2024-03-05T${time}+11:00`);

beforeEach(() => {
  jest.useFakeTimers({ now: tuesdayAt("12:00") });
});

afterEach(() => {
  jest.useRealTimers();
});

describe("opening hours", () => {
  // A closing time that isn't later than the opening time belongs to the next day: this trades
  // from 11:00 until 02:00 the morning after.
  const overnight = openingHours("11:00", "02:00");

  // The opening instant counts as open, the closing instant doesn't. At 01:59:59 it is Monday's
  // window that still runs, so yesterday has to be looked at too. Equal times make a window of 24
  // hours: at 09:59:59 Monday's is in its last second, and at 10:00 Tuesday's takes over without a
  // gap.
  test.each([
    { hours: ["11:00", "22:00"], time: "10:59:59", isOpen: false },
    { hours: ["11:00", "22:00"], time: "11:00", isOpen: true },
    { hours: ["11:00", "22:00"], time: "21:59:59", isOpen: true },
    { hours: ["11:00", "22:00"], time: "22:00", isOpen: false },
    { hours: ["11:00", "02:00"], time: "01:59:59", isOpen: true },
    { hours: ["11:00", "02:00"], time: "02:00", isOpen: false },
    { hours: ["11:00", "02:00"], time: "23:30", isOpen: true },
    { hours: ["11:00", "00:00"], time: "23:59:59", isOpen: true },
    { hours: ["10:00", "10:00"], time: "09:59:59", isOpen: true },
    { hours: ["10:00", "10:00"], time: "10:00", isOpen: true },
  ])(
    "from $hours.0 to $hours.1, it is open at $time: $isOpen",
    ({ hours: [opening, closing], time, isOpen }) => {
      jest.setSystemTime(tuesdayAt(time));
      expect(aRestaurant({ openingHours: openingHours(opening!, closing!) }).isOpen).toBe(isOpen);
    },
  );

  // The two cases take different paths: a "Closed" row ends the check for the open state at once,
  // while a missing row gets as far as the trading window, which is then empty.
  test.each([
    { day: "closed", hours: openingHours("11:00", "22:00", { Tuesday: "Closed" }) },
    { day: "without a row", hours: [] },
  ])("a day $day has no trading hours", ({ hours }) => {
    const restaurant = aRestaurant({ openingHours: hours });
    expect(restaurant.isOpen).toBe(false);
    expect(restaurant.tradingHoursForPointInTime(Date.now())).toEqual({});
    expect(restaurant.availablePickupTimes()).toEqual([]);
  });

  // `utcOffset` is the one of the day on which the server sent the restaurant.
  test.each([
    {
      place: "Perth",
      record: { timezone: "Australia/Perth", utcOffset: 28_800 },
      opening: "2024-03-05T11:00+08:00",
    },
    {
      place: "Adelaide",
      record: { timezone: "Australia/Adelaide", utcOffset: 37_800 },
      opening: "2024-03-05T11:00+10:30",
    },
    {
      place: "Auckland",
      record: { timezone: "Pacific/Auckland", utcOffset: 46_800 },
      opening: "2024-03-05T11:00+13:00",
    },
    {
      place: "a place with only an offset",
      record: { timezone: null, utcOffset: 34_200 },
      opening: "2024-03-05T11:00+09:30",
    },
    {
      place: "a zone unknown here",
      record: { timezone: "Australia/Ardel", utcOffset: 36_000 },
      opening: "2024-03-05T11:00+10:00",
    },
    {
      place: "Melbourne, clocks forward since",
      record: { utcOffset: 36_000 },
      opening: "2024-10-06T11:00+11:00",
    },
    {
      place: "Melbourne, clocks back since",
      record: { utcOffset: 39_600 },
      opening: "2024-04-07T11:00+10:00",
    },
  ])("opens at 11:00 by the clocks of $place", ({ record, opening }) => {
    // A known zone name decides and the offset is ignored: 36,000 seconds would be +10:00, yet
    // Melbourne opens at +11:00 on 6 October. Without a usable name the offset counts, so 34,200
    // seconds become 570 minutes, or +09:30.
    const restaurant = aRestaurant(record);
    const { openingTime } = restaurant.tradingHoursForDate(opening);
    expect(openingTime?.toISOString()).toBe(new Date(opening).toISOString());

    // The clock moves after the restaurant was built. Nothing observes `isOpen` here, so MobX
    // works it out again when it is read.
    jest.setSystemTime(new Date(opening));
    expect(restaurant.isOpen).toBe(true);
    // The first pick-up is 30 minutes after opening, and at 11:00 a slot need only be 11:15 or
    // later, so 11:30 stands.
    expect(restaurant.availablePickupTimes()[0]?.text).toBe("11:30 am");
  });

  // Each window runs from 17:00 to 05:00 by the clock, but lasts 11 hours when the clocks go
  // forward and 13 when they go back. Both ends therefore need the offset of their own day; adding
  // 12 hours to the opening would miss the closing time.
  test.each([
    {
      night: "forward",
      now: "2024-10-06T00:30+10:00",
      window: ["2024-10-05T17:00+10:00", "2024-10-06T05:00+11:00"],
    },
    {
      night: "back",
      now: "2024-04-07T00:30+11:00",
      window: ["2024-04-06T17:00+11:00", "2024-04-07T05:00+10:00"],
    },
    // Counted back by 24 hours, the day before the short Sunday would be the Saturday.
    {
      night: "after",
      now: "2024-10-07T00:30+11:00",
      window: ["2024-10-06T17:00+11:00", "2024-10-07T05:00+11:00"],
    },
  ])("a night's hours on which the clocks go $night", ({ now, window }) => {
    const restaurant = aRestaurant({ openingHours: openingHours("17:00", "05:00") });
    const { openingTime, closingTime } = restaurant.tradingHoursForPointInTime(now);
    expect([openingTime?.valueOf(), closingTime?.valueOf()]).toEqual(window.map((time) => Date.parse(time)));
  });

  // Here the closing instant still belongs to the window, unlike in `isOpen`, which is false by
  // then. One second later today's window counts, and that one closes 24 hours on.
  test("yesterday's hours count until their end, that instant included", () => {
    const restaurant = aRestaurant({ openingHours: overnight });
    const closingAt = (time: string) =>
      restaurant.tradingHoursForPointInTime(tuesdayAt(time)).closingTime?.valueOf();
    expect(closingAt("02:00")).toBe(tuesdayAt("02:00").valueOf());
    expect(closingAt("02:00:01")).toBe(tuesdayAt("02:00").valueOf() + 24 * 3_600_000);
  });

  // The autorun runs once at the start and again when the computed value differs, so ten minutes
  // on the clock add one entry, the false after 22:00. An entry for each minute would mean that
  // observers are redrawn without need.
  test("whoever shows the opening state is told once it changes", () => {
    jest.setSystemTime(tuesdayAt("21:57:30"));
    const restaurant = aRestaurant();
    const shown: boolean[] = [];
    const stop = autorun(() => shown.push(restaurant.isOpen));
    jest.advanceTimersByTime(10 * 60_000);
    expect(shown).toEqual([true, false]);

    // At 22:07:30 the new hours run until 02:00, so replacing the record alone must reach the
    // observer, with no tick of the clock.
    runInAction(() => restaurant.update(aRestaurantRecord({ openingHours: overnight })));
    expect(shown).toEqual([true, false, true]);
    // Ends the observation, which would otherwise outlast this test.
    stop();
  });
});

describe("status", () => {
  const offline = "Sorry we’re no longer taking online orders today.";

  // A pick-up slot must be 15 minutes ahead and no later than 21:45. At 21:35 that leaves none,
  // but an order made at once still fits: 21:35 plus the 15 minutes kept before closing is 21:50.
  // At 21:45 the sum is 22:00, which is no longer before closing. Delivery keeps 30 minutes, hence
  // the change between 21:29 and 21:30. Catering slots aren't measured against the present time,
  // so catering stays open.
  test.each<{ orderType?: OrderType; time: string; alert: string | null; subtitle: string }>([
    {
      orderType: "PICK_UP",
      time: "09:00",
      alert: "Restaurant taking orders from 11:00 am",
      subtitle: "Closed, opens at 11:00 am",
    },
    { orderType: "PICK_UP", time: "12:00", alert: null, subtitle: "Open until 10:00 pm" },
    // No pick-up time is far enough ahead any more.
    { orderType: "PICK_UP", time: "21:35", alert: null, subtitle: "Open until 10:00 pm" },
    { orderType: "PICK_UP", time: "21:45", alert: offline, subtitle: "Not taking online orders" },
    { orderType: "DELIVERY", time: "21:29", alert: null, subtitle: "Open until 10:00 pm" },
    { orderType: "DELIVERY", time: "21:30", alert: offline, subtitle: "Not taking online orders" },
    { orderType: "CATERING", time: "21:45", alert: null, subtitle: "Open until 10:00 pm" },
    { orderType: "DRIVE_THROUGH", time: "21:44", alert: null, subtitle: "Open until 10:00 pm" },
    { orderType: undefined, time: "21:45", alert: offline, subtitle: "Not taking online orders" },
  ])("for $orderType at $time: $subtitle", ({ orderType, time, alert, subtitle }) => {
    jest.setSystemTime(tuesdayAt(time));
    const restaurant = aRestaurant();
    expect(restaurant.getFormattedStatusMessage({ orderType })).toMatchObject({ alert, subtitle });
    // Accepting orders has no rule of its own: it holds exactly when the status has no alert.
    expect(restaurant.getIsAcceptingOrders({ orderType })).toBe(alert === null);
  });

  // At 05:50 too little time is left before 06:00, but hours that begin again at 06:00 go on from
  // the old ones, so orders continue; a gap until 06:30 stops them. From 12:50 to 13:20 the first
  // pick-up would fall on closing time, after the last order, so no slot exists all day.
  test.each([
    { hours: ["11:00", "02:00"], time: "00:30", subtitle: "Open until 2:00 am" },
    { hours: ["11:00", "02:00"], time: "23:30", subtitle: "Open until 2:00 am" },
    { hours: ["06:00", "06:00"], time: "05:50", subtitle: "Open until 6:00 am" },
    { hours: ["06:30", "06:00"], time: "05:50", subtitle: "Not taking online orders" },
    { hours: ["12:50", "13:20"], time: "03:00", subtitle: "Not taking online orders" },
  ])("with hours from $hours.0 to $hours.1, at $time: $subtitle", ({ hours, time, subtitle }) => {
    jest.setSystemTime(tuesdayAt(time));
    const restaurant = aRestaurant({ openingHours: openingHours(hours[0]!, hours[1]!) });
    expect(restaurant.getFormattedStatusMessage().subtitle).toBe(subtitle);
  });

  // Without a word from the server the opening hours decide, and at noon they say open. A false it
  // did send stands, as no opening or closing time has passed since.
  test.each([
    { sent: null, isOpen: true },
    { sent: false, isOpen: false },
  ])("a restaurant that the server sent as open: $sent is open now: $isOpen", ({ sent, isOpen }) => {
    expect(aRestaurant({ openNow: sent }).openNow).toBe(isOpen);
  });

  // The server's answer lapses once the hours give a different state than at the time of sending.
  // In the last row they say open at both 11:05 and 21:00, so the false from the server is kept.
  test.each([
    { from: "10:55", sent: false, to: "11:00", isOpen: true },
    { from: "21:55", sent: true, to: "22:00", isOpen: false },
    { from: "11:05", sent: false, to: "21:00", isOpen: false },
  ])("sent as open: $sent at $from, it is open at $to: $isOpen", ({ from, sent, to, isOpen }) => {
    const restaurant = aRestaurant({ openingHours: openingHours("11:00", "22:00") });
    // Must precede `update`, which notes the current time as the moment of receipt. Otherwise the
    // noon of the construction would be compared.
    jest.setSystemTime(tuesdayAt(from));
    restaurant.update(aRestaurantRecord({ openingHours: openingHours("11:00", "22:00"), openNow: sent }));
    jest.setSystemTime(tuesdayAt(to));
    expect(restaurant.openNow).toBe(isOpen);
  });

  // The order of the checks shows here: the first restaurant also refuses pick-up, but the message
  // about online ordering wins. Catering delivery needs both catering and delivery. A "Closed" row
  // and missing rows give different alerts, since the latter merely leave no pick-up times.
  test.each<{ restaurant: string; record: Partial<RestaurantRecord>; orderType: OrderType; alert: string }>([
    {
      restaurant: "without online ordering",
      record: { orderingEnabled: null, pickUpEnabled: false },
      orderType: "PICK_UP",
      alert: "Sorry we’re not currently taking online orders.",
    },
    {
      restaurant: "that doesn't deliver",
      record: { deliveryEnabled: false },
      orderType: "CATERING_DELIVERY",
      alert: "Sorry we’re not currently taking orders for Catering delivery.",
    },
    {
      restaurant: "closed today",
      record: { openingHours: openingHours("11:00", "22:00", { Tuesday: "Closed" }) },
      orderType: "CATERING",
      alert: "This restaurant is currently closed",
    },
    { restaurant: "without hours", record: { openingHours: [] }, orderType: "CATERING", alert: offline },
  ])("a restaurant $restaurant refuses $orderType: $alert", ({ record, orderType, alert }) => {
    expect(aRestaurant(record).getFormattedStatusMessage({ orderType }).alert).toBe(alert);
  });

  // Before opening there is an alert too, but later slots exist, so the options stay usable.
  // Without an order type, no setting for a single type is consulted.
  test("only a restaurant that can't take the order at all bars the order options", () => {
    jest.setSystemTime(tuesdayAt("09:00"));
    expect(aRestaurant().getFormattedStatusMessage().disableOptions).toBe(false);
    expect(
      aRestaurant({ pickUpEnabled: null }).getFormattedStatusMessage({ orderType: "PICK_UP" }).disableOptions,
    ).toBe(true);
  });

  // Midnight UTC on 6 March is 11:00 in Melbourne, hence "tomorrow". The time is left out for a
  // day after tomorrow, and for a text that is no date, since it matches neither day.
  test.each([
    { nextOpen: "2024-03-05T11:00+11:00", text: "Currently closed, opens at 11:00 AM" },
    { nextOpen: "2024-03-06T00:00:00Z", text: "Currently closed, opens at 11:00 AM tomorrow" },
    { nextOpen: "2024-03-07T11:00+11:00", text: "Currently closed" },
    { nextOpen: null, text: "Currently closed" },
    { nextOpen: "soon", text: "Currently closed" },
  ])("next opening $nextOpen reads: $text", ({ nextOpen, text }) => {
    // Before opening, as an open restaurant would read "Open now" whatever `nextOpen` holds.
    jest.setSystemTime(tuesdayAt("09:00"));
    expect(aRestaurant({ nextOpen }).isOpenText).toBe(text);
  });
});

describe("pick-up times", () => {
  const textsOf = (slots: { text: string }[]) => slots.map(({ text }) => text);

  // Slots are counted in steps of 15 minutes from 30 minutes after opening, not from the full
  // hour: opening at 10:10 gives 10:40 up to 21:40, as 21:55 would pass the limit of 21:45. A slot
  // exactly 15 minutes ahead is kept, and five milliseconds later it is gone. At 00:45 last
  // night's window supplies the slots. Catering at 15:00 still lists 11:30, because it is ordered
  // for other days too.
  test.each<{ orderType: OrderType; time: string; hours?: [string, string]; first: string; last: string }>([
    { orderType: "PICK_UP", time: "08:00", first: "11:30 am", last: "9:45 pm" },
    { orderType: "PICK_UP", time: "11:15:00", first: "11:30 am", last: "9:45 pm" },
    { orderType: "PICK_UP", time: "11:15:00.005", first: "11:45 am", last: "9:45 pm" },
    { orderType: "PICK_UP", time: "08:00", hours: ["10:10", "22:00"], first: "10:40 am", last: "9:40 pm" },
    { orderType: "PICK_UP", time: "00:45", hours: ["17:00", "02:00"], first: "1:00 am", last: "1:45 am" },
    { orderType: "DELIVERY", time: "08:00", first: "11:30 am", last: "9:30 pm" },
    { orderType: "CATERING", time: "15:00", first: "11:30 am", last: "9:00 pm" },
  ])(
    "$orderType at $time: from $first to $last",
    ({ orderType, time, hours = ["11:00", "22:00"], first, last }) => {
      jest.setSystemTime(tuesdayAt(time));
      const slots = aRestaurant({ openingHours: openingHours(...hours) }).availablePickupTimes({ orderType });
      expect([slots[0]?.text, slots.at(-1)?.text]).toEqual([first, last]);
    },
  );

  test("the value is the instant, whatever the clock of the device", () => {
    const [slot] = aRestaurant({ timezone: "Australia/Perth" }).availablePickupTimes();
    expect(slot?.text).toBe("11:30 am");
    // The day and offset are left open because they follow the device: 11:30 in Perth is 03:30
    // UTC, which is still 4 March far enough west.
    expect(slot?.value).toMatch(/^2024-03-0\dT\d\d:\d\d:00[+-]\d\d:\d\d$/);
    expect(Date.parse(slot?.value ?? "")).toBe(Date.parse("2024-03-05T11:30+08:00"));
  });

  // The first pick-up would be 13:30 but the last order is due by 13:25.
  test("a day too short for the offsets has none", () => {
    const restaurant = aRestaurant({ openingHours: openingHours("13:00", "13:40") });
    expect(restaurant.availablePickupTimes({ orderType: "PICK_UP" })).toEqual([]);
  });

  test("those of another date are that day's, also where the night before runs into it", () => {
    const restaurant = aRestaurant({ openingHours: openingHours("17:00", "02:00") });
    // A date selects the row of its own weekday. Looked up as an instant, the start of Saturday
    // would still fall into Friday's hours, which run until 02:00.
    const slots = restaurant.availablePickupTimesWithBlockSlots({ orderType: "PICK_UP", date: "2024-03-09" });
    expect(slots.map(({ value }) => Date.parse(value)).at(0)).toBe(Date.parse("2024-03-09T17:30+11:00"));
  });

  test("a blocked time is marked for catering only", () => {
    // The key is the restaurant's id, and the time is in 24-hour form by the restaurant's clocks.
    // A blocked slot stays in the list and is only marked, so callers must heed `disabled`.
    const restaurant = aRestaurant({
      cateringBlockedTimeslots: { "112": [{ date: "2024-03-08", blockTimeSlots: ["12:30"] }] },
    });
    const disabledFor = (orderType: OrderType, date: string) =>
      textsOf(
        restaurant.availablePickupTimesWithBlockSlots({ orderType, date }).filter(({ disabled }) => disabled),
      );
    expect(disabledFor("CATERING", "2024-03-08")).toEqual(["12:30 pm"]);
    expect(disabledFor("CATERING", "2024-03-09")).toEqual([]);
    expect(disabledFor("PICK_UP", "2024-03-08")).toEqual([]);
  });
});

describe("catering rules", () => {
  // `dayIndex` counts from Sunday as 0, so 2 is Tuesday. The overrides are spread last to replace
  // the nulls, which stand for no limit.
  const rulesFor = (dayIndex: number, rules = {}) => ({
    dayIndex,
    cateringPickupWindowStartsInDays: 0,
    cateringPickupWindowDurationDays: 14,
    cateringCutoffOffsetDays: 1,
    cateringCutoffTime: "15:00",
    cateringPickupWindowSameDayLeadTimeInMin: null,
    cateringPickupWindowSameDayCutOffTime: null,
    cateringPickupWindowMaxOrderValue: null,
    cateringStandardLeadTimeHours: null,
    ...rules,
  });
  // Monday's rules come first in the list, so taking the first entry instead of today's would fail
  // the tests.
  const withTuesdayRules = (rules: object, record: Partial<RestaurantRecord> = {}) =>
    aRestaurant({ ...record, cateringWindow: [rulesFor(1), rulesFor(2, rules)] });

  // The time of readiness is rounded up to a quarter of an hour, then one slot is added: 10:07
  // plus 120 minutes is 12:07, rounded to 12:15, giving 12:30. The cut-off is also the earliest
  // pick-up, so being ready at 11:00 still means 17:00. Being ready exactly at 17:00 is in time
  // and gives 17:15; 17:30 is past it and leaves no slots.
  test.each([
    { time: "10:07:20", leadTime: 120, cutOff: null, isPast: false, first: "12:30 pm" },
    { time: "10:00", leadTime: 60, cutOff: "17:00", isPast: false, first: "5:00 pm" },
    { time: "16:00", leadTime: 60, cutOff: "17:00", isPast: false, first: "5:15 pm" },
    { time: "16:30", leadTime: 60, cutOff: "17:00", isPast: true, first: undefined },
    { time: "15:00", leadTime: null, cutOff: null, isPast: false, first: "11:30 am" },
  ])("ordered at $time for today, $leadTime min ahead, cut-off $cutOff: from $first", (row) => {
    jest.setSystemTime(tuesdayAt(row.time));
    const restaurant = withTuesdayRules({
      cateringPickupWindowSameDayLeadTimeInMin: row.leadTime,
      cateringPickupWindowSameDayCutOffTime: row.cutOff,
    });
    const slots = restaurant.availablePickupTimesWithBlockSlots({
      orderType: "CATERING",
      date: "2024-03-05",
    });
    expect(restaurant.isSameDayCateringPastCutoff("2024-03-05")).toBe(row.isPast);
    // The same-day rules don't touch another date, however late it is today.
    expect(restaurant.isSameDayCateringPastCutoff("2024-03-06")).toBe(false);
    expect(slots[0]?.text).toBe(row.first);
  });

  test.each([
    { date: "2024-12-25", holiday: "Christmas Day" },
    { date: "2024-12-24", holiday: undefined },
    { date: undefined, holiday: undefined },
  ])("catering for $date falls on $holiday", ({ date, holiday }) => {
    // Holidays are matched by day and month, "2512" for 25 December, so the year plays no part.
    const record = aRestaurantRecord({ allHolidays: [{ date: "2512", name: "Christmas Day" }] });
    const restaurant = new Restaurant(record, { cateringPickupDate: date });
    expect(restaurant.cateringPickupDateHoliday?.name).toBe(holiday);
    expect(restaurant.isCateringPickupDateHoliday).toBe(!!holiday);
  });

  test("the largest order is the day's, or else the restaurant's", () => {
    const limits = { cateringPickupWindowMaxOrderValueGlobal: 500 };
    const ofDay = (value: number | null) => ({ cateringPickupWindowMaxOrderValue: value });
    // Zero is a limit in its own right; only a missing value falls back to the restaurant's.
    expect(withTuesdayRules(ofDay(0), limits).effectiveCateringMaxOrderValue).toBe(0);
    expect(withTuesdayRules(ofDay(null), limits).effectiveCateringMaxOrderValue).toBe(500);
    expect(aRestaurant().effectiveCateringMaxOrderValue).toBeNull();
  });
});

describe("texts", () => {
  // The apostrophe goes without leaving a gap, whereas the hyphen separates words. An empty name
  // gives null rather than an empty text.
  test.each([
    { name: "MOUNT O'CONNELL ST.", text: "Mount Oconnell St" },
    { name: "GATE 12-B, 3RD FLOOR", text: "Gate 12 B 3rd Floor" },
    { name: "", text: null },
  ])("$name is shown as $text", ({ name, text }) => {
    expect(aRestaurant({ name }).formattedName).toBe(text);
  });

  test("facilities are those on offer", () => {
    const facilities = { wheelchairAccess: true, parking: false, freeWIFIZone: true };
    expect(aRestaurant({ facilities }).formattedFacilities).toEqual(["Wheelchair Access", "Free Wifi Zone"]);
  });

  // The limit itself is still shown in figures, and one decimal is kept: 1,234 m is 1.234 km and
  // reads 1.2.
  test.each([
    { metres: 0, text: "0.0km" },
    { metres: 1_234, text: "1.2km" },
    { metres: 90_000, text: "90.0km" },
    { metres: 90_060, text: ">90km" },
  ])("$metres m away reads $text", ({ metres, text }) => {
    const restaurant = aRestaurant({ latitude: 0, longitude: 10 });
    // Along the equator the distance divided by the earth's radius is the angle in radians, here
    // turned into degrees: 1,234 m is about 0.0111. The radius has to agree with the one used for
    // measuring, or the exact comparison fails.
    const position = { latitude: 0, longitude: 10 + (metres / 6_371_000) * (180 / Math.PI) };
    expect(restaurant.distanceToRestaurant(position)).toBe(metres);
    expect(restaurant.formattedDistanceToRestaurant(position)).toBe(text);
  });
});
