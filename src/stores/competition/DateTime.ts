import { types } from "mobx-state-tree";
import { dayjs } from "@/time/dayjs";

/** A moment. Snapshots hold it as ISO 8601 text. */
export const DateTime = types.custom<string, Date>({
  name: "DateTime",
  fromSnapshot: (text) => dayjs(text).toDate(),
  toSnapshot: (date) => date.toISOString(),
  isTargetType: (value) => value instanceof Date,
  getValidationMessage: (text) => (dayjs(text).isValid() ? "" : `"${text}" is not in valid date format`),
});
