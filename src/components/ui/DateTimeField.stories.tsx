/*
 * Shows the date and time fields in the catalogue, empty, filled and with an error. Two base sets
 * of props feed the stories, and the time set is spread from the date set, so a change to `date`
 * reaches both kinds.
 */
import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { DateTimeField } from "./DateTimeField";

type Props = ComponentProps<typeof DateTimeField>;

export default {
  title: "UI/DateTimeField",
  component: DateTimeField,
  decorators: [frame("flex-1 bg-warm-white-2 p-4")],
} satisfies Meta<Props>;

const date: Props = {
  mode: "date",
  label: "Date of purchase",
  placeholder: "DD/MM/YYYY",
  required: true,
  onChange: action("onChange"),
};
const time: Props = { ...date, mode: "time", label: "Time of purchase", placeholder: "6:00pm" };

export const DateDefault: Story<Props> = { args: date };
export const DateWithValue: Story<Props> = { args: { ...date, value: new Date("2024-01-15") } };
export const TimeDefault: Story<Props> = { args: time };
/**
 * With a time and no offset, the string is read as local time; the bare date above is read as
 * midnight UTC.
 */
export const TimeWithValue: Story<Props> = { args: { ...time, value: new Date("2024-01-15T18:30") } };
export const WithError: Story<Props> = { args: { ...date, error: "Please select a date" } };
