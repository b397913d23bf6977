/** Patterns of the date library. */
export const DATE_TIME_FORMATS = {
  DATE_MONTH_DAY: "MMMM D",
  DATE_MONTH_DAY_SHORT: "MMM D",
  DATE_DAY_MONTH_FULL: "D MMMM",
  DATE_DAY_MONTH: "D MMM",
  DATE_STRING: "Do MMM YYYY",
  DATE_STRING_SIMPLE: "D MMM YYYY",
  DATE_SLASH: "DD/MM/YYYY",
  DATE_API_FORMAT: "YYYY-MM-DD",
  TIME_DEFAULT: "h:mm a",
  TIME_24_HOUR: "HH:mm",
  TIME_12_HOUR: "ha",
  TIME_FULL_DAY: "dddd",
  /** Also the unit of date arithmetic. */
  TIME_MINUTES: "m",
  TIME_HOURS: "h",
  TIME_DATE_TIME_AT: "D MMM YYYY [at] h:mm a",
  TIME_DATE_TIME_COMMA: "D MMM YYYY, h:mm a",
} as const;
