/*
 * Shows groups of buttons in the catalogue, stacked or side by side and with different spacings. A
 * story gives its layout as args and its buttons as a short list, which one helper turns into a
 * render function. The args reach the group at drawing time, so the catalogue's controls can
 * change direction and spacing.
 */
import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { Button } from "./Button";
import type { ButtonVariant } from "./ButtonBase";
import { ButtonGroup } from "./ButtonGroup";

type Props = ComponentProps<typeof ButtonGroup>;

export default {
  title: "UI/ButtonGroup",
  component: ButtonGroup,
  argTypes: {
    direction: { control: "select", options: ["vertical", "horizontal"] },
    spacing: { control: "select", options: ["small", "medium", "large"] },
  },
  decorators: [frame("bg-warm-white-1 p-5")],
} satisfies Meta<Props>;

/**
 * Without `as const` both fields would widen to string and no longer fit the props.
 */
const vertical = { direction: "vertical", spacing: "medium" } as const;

export const Vertical: Story<Props> = {
  args: vertical,
  render: group([
    ["primary", "Sign in", "sign-in-pressed"],
    ["tertiary", "Create an account", "create-account-pressed"],
  ]),
};
export const Horizontal: Story<Props> = {
  args: { direction: "horizontal", spacing: "medium" },
  render: group([
    ["secondary", "Add & keep browsing", "keep-browsing-pressed"],
    ["primary", "Add & view cart", "view-cart-pressed"],
  ]),
};
export const ThreeButtons: Story<Props> = {
  args: vertical,
  render: group([
    ["primary", "Primary action", "primary-pressed"],
    ["secondary", "Secondary action", "secondary-pressed"],
    ["tertiary", "Tertiary action", "tertiary-pressed"],
  ]),
};
export const SmallSpacing: Story<Props> = {
  args: { ...vertical, spacing: "small" },
  render: group([
    ["primary", "Confirm", "confirm-pressed"],
    ["tertiary", "Cancel", "cancel-pressed"],
  ]),
};
export const LargeSpacing: Story<Props> = {
  args: { ...vertical, spacing: "large" },
  render: group([
    ["primary", "Continue", "continue-pressed"],
    ["tertiary", "Go back", "back-pressed"],
  ]),
};

/**
 * Being a function declaration, it is hoisted, so the stories above can call it while the module
 * loads. Labels serve as keys and must differ within a group.
 */
function group(buttons: [variant: ButtonVariant, label: string, actionName: string][]) {
  // Equal widths follow the direction, true for "horizontal" and false for "vertical". Set after
  // the spread, they override an `equalWidth` among the args.
  return (args: Props) => (
    <ButtonGroup {...args} equalWidth={args.direction === "horizontal"}>
      {buttons.map(([variant, label, actionName]) => (
        <Button fullWidth key={label} onPress={action(actionName)} variant={variant}>
          {label}
        </Button>
      ))}
    </ButtonGroup>
  );
}
