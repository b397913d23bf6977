/*
 * Shows the notice for several sets of hours, for none, and for three sets together. The component
 * reads the clock, so the same story can give plain hours or a countdown, depending on when it is
 * opened.
 */
import type { ComponentProps } from "react";
import { View } from "react-native";
import { frame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { DaypartWarning } from "./DaypartWarning";

type Props = ComponentProps<typeof DaypartWarning>;

const timezone = "Australia/Sydney";
const afternoon = { startTime: "12:00", endTime: "20:00" };
const lunch = { startTime: "11:30", endTime: "14:30" };
const breakfast = { startTime: "06:00", endTime: "11:00" };

export default {
  title: "UI/DaypartWarning",
  component: DaypartWarning,
  decorators: [frame("bg-warm-white-2 p-4")],
} satisfies Meta<Props>;

export const Availability: Story<Props> = { args: { daypart: afternoon, timezone } };

export const AvailabilityHalfHour: Story<Props> = { args: { daypart: lunch, timezone } };

/**
 * Without hours the component returns null, so the frame stays empty.
 */
export const NoDaypart: Story<Props> = { args: { timezone } };

/**
 * Uses `render` rather than `args`, because it needs three notices at once.
 */
export const AllVariants: Story<Props> = {
  render: () => (
    <View className="gap-3">
      <DaypartWarning daypart={afternoon} timezone={timezone} />
      <DaypartWarning daypart={lunch} timezone={timezone} />
      <DaypartWarning daypart={breakfast} timezone={timezone} />
    </View>
  ),
};
