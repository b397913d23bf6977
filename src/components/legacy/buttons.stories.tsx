/*
 * Catalogue pages for the buttons in this folder, grouped by kind. The default export holds the
 * shared title and frame, and each named story draws its variants with fixed texts. Presses go to
 * one shared action; SocialButton is the exception, as it takes no handler.
 */
import type { ComponentProps } from "react";
import { scrollingFrame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { ActionButton } from "./ActionButton";
import { ActionButtonTray } from "./ActionButtonTray";
import { BackButton } from "./BackButton";
import { Button } from "./Button";
import { ChoiceSelectButton } from "./ChoiceSelectButton";
import { InfoButton } from "./InfoButton";
import { LabelButton } from "./LabelButton";
import { LinkButton } from "./LinkButton";
import { RemoveButton } from "./RemoveButton";
import { SecondaryButton } from "./SecondaryButton";
import { SocialButton } from "./SocialButton";
import { TouchableOpacity } from "./TouchableOpacity";
import { Body } from "./typography";

export default {
  title: "Components/Buttons",
  component: Button,
  decorators: [scrollingFrame("flex-1 bg-white", "gap-4 p-4")],
} satisfies Meta<ComponentProps<typeof Button>>;

const onPress = action("onPress");

/**
 * Normal, recoloured, disabled and loading, in that order. The loading one takes no press.
 */
export const Main: Story = {
  render: () => (
    <>
      <Button onPress={onPress} title="Save" />
      <Button backgroundColor="redPrimary" onPress={onPress} title="Order now" />
      <Button disabled onPress={onPress} title="Disabled" />
      <Button loading onPress={onPress} title="Loading" />
    </>
  ),
};
/**
 * The active button needs no iconName, as its tick would replace that icon anyway.
 */
export const Secondary: Story = {
  render: () => (
    <>
      <SecondaryButton iconName="location" onPress={onPress} title="Find a restaurant" />
      <SecondaryButton isActive onPress={onPress} title="Added" />
      <SecondaryButton hideBorder onPress={onPress} title="Without a border" />
    </>
  ),
};
/**
 * The first has a text on its right, the second uses the light variant, and the third is disabled
 * through the prop, not through a variant.
 */
export const Actions: Story = {
  render: () => (
    <>
      <ActionButton onPress={onPress} rightText="$14.95" title="ADD TO ORDER" />
      <ActionButton onPress={onPress} title="KEEP BROWSING" variant="light" />
      <ActionButton disabled onPress={onPress} title="SOLD OUT" />
    </>
  ),
};
/**
 * The tray gets its buttons as elements, so each brings its own handler and variant.
 */
export const ActionTray: Story = {
  render: () => (
    <ActionButtonTray
      actionButton={<ActionButton onPress={onPress} title="ADD TO ORDER" />}
      kilojoules="2,150kJ"
      label="1 item"
      price="$14.95"
      secondaryActionButton={<ActionButton onPress={onPress} title="CANCEL" variant="light" />}
    />
  ),
};
/**
 * The bare TouchableOpacity doesn't set a role in its own code, so the story passes one for screen
 * readers.
 */
export const Links: Story = {
  render: () => (
    <>
      <LinkButton onPress={onPress} title="Terms and conditions" underline />
      <LabelButton onPress={onPress} title="Resend the code" />
      <TouchableOpacity accessibilityRole="button" onPress={onPress}>
        <Body>Anything can take a press</Body>
      </TouchableOpacity>
    </>
  ),
};
/**
 * SocialButton has its own handler, so a press on it here calls Auth.federatedSignIn and not the
 * action.
 */
export const Round: Story = {
  decorators: [scrollingFrame("flex-1 bg-warm-white-4", "flex-row gap-4 p-4")],
  render: () => (
    <>
      <BackButton redirectTo={onPress} />
      <BackButton accessibilityLabel="Close" redirectTo={onPress} useCloseButton />
      <InfoButton redirectTo={onPress} />
      <SocialButton provider="Google" />
    </>
  ),
};
/**
 * A chosen, an unchosen and a disabled choice; the last has no price or kilojoules.
 */
export const Choices: Story = {
  render: () => (
    <>
      <ChoiceSelectButton kilojoules="1,369kJ" onPress={onPress} price="$4.95" selected title="Regular" />
      <ChoiceSelectButton
        kilojoules="2,100kJ"
        onPress={onPress}
        price="$7.95"
        selected={false}
        title="Large"
      />
      <ChoiceSelectButton disabled onPress={onPress} selected={false} title="Sharing" />
    </>
  ),
};
/**
 * Laid out in a row of fixed height, against its end.
 */
export const Remove: Story = {
  decorators: [scrollingFrame("flex-1", "h-16 flex-row justify-end")],
  render: () => <RemoveButton onPress={onPress} title="Remove" />,
};
