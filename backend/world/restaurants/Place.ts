import type { Schema } from "../schemaTypes";

/** What is particular about a restaurant: a line of its market's table. */
export type Place = {
  id: string;
  suburb: string;
  street: string;
  state: string;
  postcode: string;
  latitude: number;
  longitude: number;
  phone?: string;
  timezone: string;
  hours: Hours;
  /** Rests on whatever day the server is started. */
  closedToday?: true;
  /** Celebrates on whatever day the server is started: the surcharge applies. */
  holidayToday?: true;
  /** Every order type when absent; none means no online ordering. */
  takes?: Schema<"OrderType">[];
  /** Hundredths of the market's prices; 100 when absent. */
  priceLevel?: number;
  soldOut?: string[];
  /** Keys of choices and PLUs of options that its menu doesn't have. */
  lacks?: string[];
  /** All three when absent. */
  cardBrands?: string[];
  /** Takes catering for the same day. */
  caterSameDay?: true;
  /** Local "from-to" in which every delivery is refused, for want of drivers; "00:00-24:00" is always. */
  driversBusy?: string;
  /** Whoever looks after its record and its menu leaves out what the API doesn't insist on. */
  leavesOut?: true;
  /** A large cola pays for the courier. */
  colaDeliversFree?: true;
};

/** Local "opening-closing" for every day, or with days of their own; a closing time not after the opening one is tomorrow's. */
export type Hours = string | ({ everyDay: string } & Partial<Record<Weekday, string>>);

export type Weekday = (typeof weekdays)[number];

/** In the order of `Date.getDay`. */
export const weekdays = [
  "Sunday",
  "Monday",
  "Tuesday",
  "Wednesday",
  "Thursday",
  "Friday",
  "Saturday",
] as const;
