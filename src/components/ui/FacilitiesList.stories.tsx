/*
 * Shows the facilities list at several lengths, cut from or added to one array of four names, to
 * cover even, odd, single and empty lists.
 */
import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { FacilitiesList } from "./FacilitiesList";

type Props = ComponentProps<typeof FacilitiesList>;

export default {
  title: "UI/FacilitiesList",
  component: FacilitiesList,
  decorators: [frame("bg-warm-white-2 p-4")],
} satisfies Meta<Props>;

const facilities = ["Toilets", "Wifi available", "Wheelchair access", "Licensed"];

export const Default: Story<Props> = { args: { facilities } };
/**
 * Three names split into two on the left and one on the right.
 */
export const ThreeFacilities: Story<Props> = { args: { facilities: facilities.slice(0, 3) } };
export const SingleFacility: Story<Props> = { args: { facilities: ["Toilets"] } };
export const ManyFacilities: Story<Props> = {
  args: { facilities: [...facilities, "Outdoor seating", "Parking available"] },
};
export const Empty: Story<Props> = { args: { facilities: [] } };
