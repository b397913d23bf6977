/*
 * Shows the card ticked and not, with short and long texts, and two of them stacked. `checked` is
 * fixed in each story, so a press reaches the action but leaves the tick as it is.
 */
import type { ComponentProps } from "react";
import { View } from "react-native";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { CheckboxCard } from "./CheckboxCard";

type Props = ComponentProps<typeof CheckboxCard>;

export default {
  title: "UI/CheckboxCard",
  component: CheckboxCard,
  decorators: [frame("bg-warm-white-2 p-4")],
} satisfies Meta<Props>;

const email = {
  title: "Email",
  description: "Opt in so we can send you your birthday and monthly freebies.",
};
const sms = { title: "SMS", description: "Opt in so we can send you extra special offers." };
const onPress = action("onPress");

export const Unchecked: Story<Props> = { args: { ...email, checked: false, onPress } };
export const Checked: Story<Props> = { args: { ...email, checked: true, onPress } };
export const SMS: Story<Props> = { args: { ...sms, checked: false, onPress } };
/**
 * The description runs over several lines, to show how the indicator sits beside a tall text.
 */
export const LongDescription: Story<Props> = {
  args: {
    title: "Push Notifications",
    description:
      "Receive notifications about order updates, special offers, and exclusive deals available only through the app.",
    checked: true,
    onPress,
  },
};
/**
 * Draws two cards through `render`, since args describe just one. Each has an action of its own
 * name, which tells their presses apart.
 */
export const MultipleCards: Story<Props> = {
  render: () => (
    <View className="gap-2">
      <CheckboxCard {...email} checked onPress={action("onPress email")} />
      <CheckboxCard {...sms} checked onPress={action("onPress sms")} />
    </View>
  ),
};
