/*
 * Shows the QR code in the catalogue. The frame's white ground and padding leave the white margin
 * that the component does not draw.
 */
import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { QrCode } from "./QrCode";

type Props = ComponentProps<typeof QrCode>;

export default {
  title: "UI/QrCode",
  component: QrCode,
  decorators: [frame("flex-1 items-center bg-fresh-white p-8")],
} satisfies Meta<Props>;

export const Default: Story<Props> = {
  args: { value: "9501234567890", size: 200, label: "QR code of your membership" },
};
