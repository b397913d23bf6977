import dayjs, { type Dayjs } from "dayjs";
import timezone from "dayjs/plugin/timezone";
import utc from "dayjs/plugin/utc";
import type { Schema } from "../schemaTypes";

dayjs.extend(utc);
dayjs.extend(timezone);

type Trader = { timezone: string; openingHours: Schema<"OpeningHours">[] };
export type TradingWindow = { opens: Date; closes: Date };

export function localTime(trader: Pick<Trader, "timezone">, moment: Date): Dayjs {
  return dayjs(moment).tz(trader.timezone);
}

/** The hours in force at that moment; those of yesterday may run past midnight. */
export function windowAt(trader: Trader, moment: Date): TradingWindow | undefined {
  return [-1, 0]
    .map((days) => windowOfDay(trader, moment, days))
    .find((window) => window && window.opens <= moment && moment < window.closes);
}

/** The next hours that have not begun by then. */
export function windowAfter(trader: Trader, moment: Date): TradingWindow | undefined {
  return [0, 1, 2, 3, 4, 5, 6, 7]
    .map((days) => windowOfDay(trader, moment, days))
    .find((window) => window && window.opens > moment);
}

/** The hours that begin on the local day of `moment`, or `days` after it. */
function windowOfDay(trader: Trader, moment: Date, days: number): TradingWindow | undefined {
  const day = localTime(trader, moment).add(days, "day");
  const hours = trader.openingHours[day.day()];
  if (!hours || hours.openingTime === "Closed") return undefined;

  const at = (time: string, date: Dayjs) => dayjs.tz(`${date.format("YYYY-MM-DD")} ${time}`, trader.timezone);
  const opens = at(hours.openingTime, day);
  const closes = at(hours.closingTime, hours.closingTime > hours.openingTime ? day : day.add(1, "day"));
  return { opens: opens.toDate(), closes: closes.toDate() };
}
