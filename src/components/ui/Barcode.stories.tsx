/*
 * Shows the barcode in the catalogue at several heights, with a value of digits alone and one that
 * mixes letters and digits.
 */
import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { Barcode } from "./Barcode";

type Props = ComponentProps<typeof Barcode>;

const value = "123456789012";

export default {
  title: "UI/Barcode",
  component: Barcode,
  decorators: [frame("flex-1 bg-[#F5F5F5] p-5")],
} satisfies Meta<Props>;

export const Default: Story<Props> = { args: { value, height: 100 } };

export const ShortHeight: Story<Props> = { args: { value, height: 72 } };

export const TallHeight: Story<Props> = { args: { value, height: 150 } };

/**
 * As high as `ShortHeight`, so the two differ in the value alone.
 */
export const MemberBarcode: Story<Props> = { args: { value: "ARD1234567", height: 72 } };
