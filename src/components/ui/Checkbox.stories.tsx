/*
 * Shows the checkbox with a plain label and with a composed one, ticked and not, and the bare
 * indicator beside them. A press ticks nothing, as `checked` comes from the args.
 */
import type { ComponentProps } from "react";
import { View } from "react-native";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { Checkbox } from "./Checkbox";
import { CheckboxIndicator } from "./CheckboxIndicator";
import { Text } from "./Text";

type Props = ComponentProps<typeof Checkbox>;

export default {
  title: "UI/Checkbox",
  component: Checkbox,
  decorators: [frame("p-4")],
} satisfies Meta<Props>;

const plain = { label: "Yes please", onPress: action("onPress") };
/**
 * `label` is what a screen reader says for the box, while `children` is what is seen, so the two
 * have to carry the same words.
 */
const composed = {
  ...plain,
  label: "I agree to the Terms & Conditions & Privacy Policy.",
  children: (
    <Text className="text-lg leading-relaxed-1.5">
      I agree to the <Text className="text-information">Terms & Conditions</Text> &{" "}
      <Text className="text-information">Privacy Policy</Text>.
    </Text>
  ),
};

export const Unchecked: Story<Props> = { args: { ...plain, checked: false } };
export const Checked: Story<Props> = { args: { ...plain, checked: true } };
export const WithViewkitNodeLabel: Story<Props> = { args: { ...composed, checked: false } };
/**
 * Has its own `render` because it draws `CheckboxIndicator` by itself, with no label or press
 * around it.
 */
export const IndicatorOnly: Story<Props> = {
  render: () => (
    <View className="flex-row gap-4">
      <CheckboxIndicator checked={false} />
      <CheckboxIndicator checked />
    </View>
  ),
};
export const CheckedWithViewkitNodeLabel: Story<Props> = { args: { ...composed, checked: true } };
