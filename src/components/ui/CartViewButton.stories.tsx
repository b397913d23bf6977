/*
 * Shows the cart button with and without a price, disabled, and in both kinds of loading, each
 * built on the same `cart`.
 */
import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { CartViewButton } from "./CartViewButton";

type Props = ComponentProps<typeof CartViewButton>;

export default {
  title: "UI/CartViewButton",
  component: CartViewButton,
  decorators: [frame("p-4")],
} satisfies Meta<Props>;

const onPress = action("onPress");
const cart = { children: "View order", badge: 3, price: "$42.85", fullWidth: true, onPress };

export const Default: Story<Props> = { args: cart };
export const WithoutPrice: Story<Props> = { args: { ...cart, price: null } };
export const Disabled: Story<Props> = { args: { ...cart, disabled: true } };
export const Loading: Story<Props> = { args: { ...cart, loading: true } };
/**
 * The text takes the place of "View order" and keeps the spinner away, so badge and price stay in
 * view.
 */
export const LoadingWithText: Story<Props> = {
  args: { ...cart, loading: true, loadingText: "Checking your order" },
};
