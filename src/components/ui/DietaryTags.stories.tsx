/*
 * Shows the row of dietary codes with one tag, several, none, and more than the limit allows. The
 * longer list is built from the shorter one.
 */
import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { DietaryTags } from "./DietaryTags";

type Props = ComponentProps<typeof DietaryTags>;

export default {
  title: "UI/DietaryTags",
  component: DietaryTags,
  decorators: [frame("bg-warm-white-2 p-5")],
} satisfies Meta<Props>;

const THREE = ["VGO", "ND", "NG"];
const FOUR = [...THREE, "Halal"];

export const SingleTag: Story<Props> = { args: { tags: ["VGO"] } };
export const MultipleTags: Story<Props> = { args: { tags: THREE } };
/**
 * Four tags with room for three leave one over, shown as "+1".
 */
export const WithOverflow: Story<Props> = { args: { tags: FOUR, maxVisible: 3 } };
export const CarouselSize: Story<Props> = { args: { tags: THREE, maxVisible: 2 } };
export const AllVisible: Story<Props> = { args: { tags: FOUR } };
/**
 * An empty list renders nothing.
 */
export const Empty: Story<Props> = { args: { tags: [] } };
