/*
 * Shows the profile row in the catalogue, one state to a story, and then a whole list of rows
 * stacked as on a profile screen. The single stories pass their props as `args`; the list renders
 * its own rows and takes none.
 */
import type { ComponentProps } from "react";
import { View } from "react-native";
import { action, type Meta, type Story } from "@/catalogue/story";
import { ProfileListItem } from "./ProfileListItem";

type Props = ComponentProps<typeof ProfileListItem>;

export default {
  title: "UI/ProfileListItem",
  component: ProfileListItem,
  parameters: { layout: "fullscreen" },
} satisfies Meta<Props>;

const onPress = action("onPress");

export const ReadOnly: Story<Props> = { args: { label: "Member number", value: "1002003004" } };
/**
 * The handler is what turns the row into a button. ReadOnly has none and stays a plain view.
 */
export const Editable: Story<Props> = { args: { label: "First name", value: "Sam", onPress } };
export const WithChevron: Story<Props> = {
  args: { label: "Gender", value: "Female", showChevron: true, onPress },
};
/**
 * `valueDisabled` only mutes the value's colour: the row still takes presses.
 */
export const DisabledValue: Story<Props> = {
  args: { label: "Mobile", value: "0491 570 006", valueDisabled: true, onPress },
};
/**
 * With no `value`, the placeholder stands in its place, in the muted colour.
 */
export const WithPlaceholder: Story<Props> = {
  args: { label: "Postcode", placeholder: "Enter postcode", onPress },
};
/**
 * Rows that can be pressed have an action name each, so that presses can be told apart. The member
 * number and the birthday are only read.
 */
export const ProfileListExample: Story<Props> = {
  render: () => (
    <View>
      <ProfileListItem label="Member number" value="1002003004" />
      <ProfileListItem label="First name" onPress={action("edit first name")} value="Sam" />
      <ProfileListItem label="Last name" onPress={action("edit last name")} value="Taylor" />
      <ProfileListItem label="Email" onPress={action("edit email")} value="sam.taylor@example.com" />
      <ProfileListItem label="Mobile" onPress={action("edit mobile")} value="0491 570 006" valueDisabled />
      <ProfileListItem label="Gender" onPress={action("select gender")} showChevron value="Female" />
      <ProfileListItem label="Birthday" value="14/03/1992" valueDisabled />
      <ProfileListItem label="State" onPress={action("select state")} showChevron value="VIC" />
      <ProfileListItem label="Postcode" onPress={action("edit postcode")} value="3000" />
    </View>
  ),
};
