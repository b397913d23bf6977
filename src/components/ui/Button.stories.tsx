/*
 * Shows the button in the catalogue in its variants, sizes and states. Many stories build on the
 * args of an earlier one and change a prop or two. Those args are read while the module loads, so
 * a story must stand below the one that it spreads.
 */
import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { Button } from "./Button";
import { ButtonGroup } from "./ButtonGroup";

type Props = ComponentProps<typeof Button>;

export default {
  title: "UI/Button",
  component: Button,
  argTypes: {
    children: { control: "text" },
    variant: { control: "select", options: ["primary", "secondary", "tertiary"] },
    size: { control: "select", options: ["default", "compact"] },
    fullWidth: { control: "boolean" },
    disabled: { control: "boolean" },
    loading: { control: "boolean" },
    onPress: { action: "pressed" },
  },
  decorators: [frame("bg-warm-white-1 p-5")],
} satisfies Meta<Props>;

export const Default: Story<Props> = { args: { children: "SIGN IN", variant: "primary", fullWidth: true } };
export const Primary: Story<Props> = { args: { children: "BUTTON TEXT", variant: "primary" } };
export const Secondary: Story<Props> = { args: { ...Primary.args, variant: "secondary" } };
export const Tertiary: Story<Props> = { args: { ...Primary.args, variant: "tertiary" } };
/**
 * Compact is at least 38 high, and its hit slop of 5 on each side brings the touch area to 48.
 */
export const Compact: Story<Props> = { args: { children: "REDEEM", variant: "secondary", size: "compact" } };
export const FullWidth: Story<Props> = { args: { ...Primary.args, fullWidth: true } };
export const Disabled: Story<Props> = { args: { ...Primary.args, disabled: true } };
/**
 * Without a loading text, a spinner takes the place of the label.
 */
export const Loading: Story<Props> = { args: { ...Primary.args, loading: true } };
/**
 * The text replaces the spinner, and the button still takes presses, as it is not disabled here.
 */
export const LoadingWithText: Story<Props> = {
  args: { ...FullWidth.args, loading: true, loadingText: "Validating order..." },
};
/**
 * Looks like a disabled primary button, because both are drawn in the one grey variant.
 */
export const SecondaryDisabled: Story<Props> = {
  args: { children: "CONFIRM ADDRESS", variant: "secondary", fullWidth: true, disabled: true },
};
/**
 * Keeps its transparent fill; the border turns grey.
 */
export const TertiaryDisabled: Story<Props> = { args: { ...Tertiary.args, disabled: true } };
/**
 * Draws its own buttons and ignores the args. Checkout names no variant, so it is primary.
 */
export const SideBySide: Story<Props> = {
  render: () => (
    <ButtonGroup direction="horizontal" equalWidth spacing="small">
      <Button fullWidth onPress={action("keep-browsing")} variant="secondary">
        Keep Browsing
      </Button>
      <Button fullWidth onPress={action("checkout")}>
        Checkout
      </Button>
    </ButtonGroup>
  ),
};
