/*
 * Lists each country's holidays by day and month, so "2504" is 25 April. isHoliday in
 * Restaurant.ts compares these texts with the local date in the same DDMM form, so the leading
 * zeros matter.
 */
import type { Schema } from "../schemaTypes";

export type Holiday = Schema<"Holiday">;

/** Those that fall on the same date each year. */
export const holidays = {
  au: [
    { date: "0101", name: "New Year's Day" },
    { date: "2601", name: "Australia Day" },
    { date: "2504", name: "Anzac Day" },
    { date: "2512", name: "Christmas Day" },
    { date: "2612", name: "Boxing Day" },
  ],
  nz: [
    { date: "0101", name: "New Year's Day" },
    { date: "0201", name: "Day after New Year's Day" },
    { date: "0602", name: "Waitangi Day" },
    { date: "2504", name: "Anzac Day" },
    { date: "2512", name: "Christmas Day" },
    { date: "2612", name: "Boxing Day" },
  ],
} satisfies Record<string, Holiday[]>;
