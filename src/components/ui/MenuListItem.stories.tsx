/*
 * Shows a menu row in the catalogue, alone in its plain, subtitled, external and disabled forms
 * and then as a whole menu. Single rows get their props through `args`, while the menu draws
 * itself from a list of icons and labels.
 */
import type { ComponentProps } from "react";
import { scrollingFrame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { icons } from "./icons";
import { MenuListItem } from "./MenuListItem";

type Props = ComponentProps<typeof MenuListItem>;

export default {
  title: "UI/MenuListItem",
  component: MenuListItem,
  decorators: [scrollingFrame("flex-1 bg-warm-white-1")],
} satisfies Meta<Props>;

const onPress = () => {};
/**
 * The labels double as React keys in `MenuList`, so no two may be equal. Icons may repeat, as the
 * two order rows show.
 */
const rows = [
  { icon: icons.user, label: "Profile" },
  { icon: icons.coupon, label: "Your Offers" },
  { icon: icons.orders, label: "Orders" },
  { icon: icons.orders, label: "Catering Orders" },
  { icon: icons.pointsStatement, label: "Points Activity" },
  { icon: icons.card, label: "Payment Methods" },
  { icon: icons.receipt, label: "Add Receipt" },
  { icon: icons.wallet, label: "Digital Wallet" },
  { icon: icons.heartOutline, label: "Communication Preferences" },
  { icon: icons.help, label: "Help" },
];

export const Default: Story<Props> = { args: { icon: icons.user, label: "Profile", onPress } };
export const WithSubtitle: Story<Props> = {
  args: { icon: icons.coupon, label: "Your Offers", subtitle: "Sign in to see offers", onPress },
};
/**
 * Swaps the angle at the row's end for the external link mark, which is grey even though the row
 * can be pressed.
 */
export const External: Story<Props> = {
  args: { icon: icons.help, label: "Help", isExternal: true, onPress },
};
/**
 * Label, icon and end mark all turn grey, and the press is turned off although a handler is
 * passed.
 */
export const Disabled: Story<Props> = {
  args: { icon: icons.wallet, label: "Download Digital Wallet", disabled: true, onPress },
};
/**
 * `onPress` stands before the spread, so an entry that brought its own handler would win over the
 * shared one.
 */
export const MenuList: Story<Props> = {
  render: () => rows.map((row) => <MenuListItem key={row.label} onPress={onPress} {...row} />),
};
