/*
 * Shows the accordion open, closed, with a row for public holidays, and with hours that differ
 * through the week. The later stories spread the arguments of the first, so a change to those
 * reaches them too.
 */
import type { ComponentProps } from "react";
import { scrollingFrame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { OpeningHoursAccordion } from "./OpeningHoursAccordion";

type Props = ComponentProps<typeof OpeningHoursAccordion>;

export default {
  title: "UI/OpeningHoursAccordion",
  component: OpeningHoursAccordion,
  decorators: [scrollingFrame("bg-warm-white-2", "p-4")],
} satisfies Meta<Props>;

const DAYS = ["Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday", "Sunday"];

/**
 * Friday and Saturday close an hour later than the other days.
 */
export const Expanded: Story<Props> = {
  args: {
    title: "Opening hours",
    items: DAYS.map((day) => ({
      day,
      hours: ["Friday", "Saturday"].includes(day) ? "11:00 am - 11:00 pm" : "11:00 am - 10:00 pm",
    })),
    initialExpanded: true,
  },
};
/**
 * Only the starting state differs; a press still opens it.
 */
export const Collapsed: Story<Props> = { args: { ...Expanded.args, initialExpanded: false } };
export const WithPublicHolidays: Story<Props> = {
  args: { ...Expanded.args, publicHolidayHours: "10:00 am - 10:00 pm" },
};
/**
 * Replaces the whole list of days, and the holiday row shows that hours may be any text, not just
 * a range of times.
 */
export const VaryingHours: Story<Props> = {
  args: {
    ...Expanded.args,
    items: [
      ...DAYS.slice(0, 3).map((day) => ({ day, hours: "10:00 am - 9:00 pm" })),
      { day: "Thursday", hours: "10:00 am - 10:00 pm" },
      { day: "Friday", hours: "10:00 am - 11:00 pm" },
      { day: "Saturday", hours: "9:00 am - 11:00 pm" },
      { day: "Sunday", hours: "9:00 am - 9:00 pm" },
    ],
    publicHolidayHours: "Varies by holiday",
  },
};
