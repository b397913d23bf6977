import dayjs from "dayjs";
import advancedFormat from "dayjs/plugin/advancedFormat";
import customParseFormat from "dayjs/plugin/customParseFormat";
import relativeTime from "dayjs/plugin/relativeTime";
import utc from "dayjs/plugin/utc";

dayjs.extend(advancedFormat);
dayjs.extend(customParseFormat);
dayjs.extend(relativeTime);
dayjs.extend(utc);

/** The date library with the plugins that we use. For another time zone than the device's see `timeZones.ts`. */
export { dayjs };

export type Dayjs = dayjs.Dayjs;

/** A moment, as milliseconds, ISO 8601 text or date-time value. */
export type Instant = string | number | Date | Dayjs;
