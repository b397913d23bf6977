/*
 * Shows the picture header in the catalogue, once with its defaults and once with its own words.
 */
import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { ModalImageHeader } from "./ModalImageHeader";

type Props = ComponentProps<typeof ModalImageHeader>;

export default {
  title: "UI/ModalImageHeader",
  component: ModalImageHeader,
  decorators: [frame("flex-1 bg-warm-white-2")],
} satisfies Meta<Props>;

/**
 * Empty `args` let the component fall back on its own headline, "Group" over "order", and its own
 * picture.
 */
export const Default: Story<Props> = { args: {} };
export const WithSubtitle: Story<Props> = {
  args: { headlineLines: ["Join the", "group order"], subtitle: "Mia has invited you to order together" },
};
