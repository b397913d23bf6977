/*
 * Shows page layouts around the same long text: a screen with a footer, a screen while offline,
 * and two headers that react to scrolling. The two `Screen` stories get their store state through
 * `withStores`; the header stories go without it. The text has to be taller than the window, or
 * there would be nothing to scroll.
 */
import type { ComponentProps } from "react";
import { action, type Meta, type Story } from "@/catalogue/story";
import { withStores } from "@/catalogue/withStores";
import { ActionButton } from "./ActionButton";
import { ActionButtonTray } from "./ActionButtonTray";
import { Box } from "./Box";
import { CollapsableHeaderView } from "./CollapsableHeaderView";
import { CollapsedNavHeader } from "./CollapsedNavHeader";
import { Screen } from "./Screen";
import { ScrollHeaderView } from "./ScrollHeaderView";
import { Body } from "./typography";

export default {
  title: "Components/Pages",
  component: Screen,
  parameters: { noSafeArea: true },
} satisfies Meta<ComponentProps<typeof Screen>>;

const online = { ConnectivityStore: { offline: false }, MemberStore: { hasNetworkError: false } };
const saveButton = (
  <ActionButtonTray actionButton={<ActionButton onPress={action("onPress")} title="SAVE" />} />
);

export const WithFooter: Story = {
  decorators: [withStores(online)],
  render: () => (
    <Screen footer={saveButton} scrollable>
      <Paragraphs />
    </Screen>
  ),
};
/**
 * The spread comes first, so the second `ConnectivityStore` replaces the online one whole, while
 * `MemberStore` stays as it was.
 */
export const Offline: Story = {
  decorators: [withStores({ ...online, ConnectivityStore: { offline: true } })],
  render: () => (
    <Screen edges={["top"]} scrollable>
      <Paragraphs />
    </Screen>
  ),
};
export const HeaderThatFadesIn: Story = {
  render: () => (
    <ScrollHeaderView escapeTopSafeArea scrollHeader={<CollapsedNavHeader title="Classic Burger" />}>
      <Paragraphs />
    </ScrollHeaderView>
  ),
};
export const HeaderThatShrinks: Story = {
  render: () => (
    <CollapsableHeaderView
      collapsedHeader={<CollapsedNavHeader title="Southbank" />}
      fullHeader={<Box bg="orange300" flex={1} />}
      onBackPress={action("onBackPress")}
    >
      <Paragraphs />
    </CollapsableHeaderView>
  ),
};

/**
 * Returns an array, not one element, which is why each paragraph needs a key. The index will do,
 * as the 30 entries never change order.
 */
function Paragraphs() {
  return Array.from({ length: 30 }, (_, index) => (
    <Body key={index} m={2}>
      {`Paragraph ${index + 1} of a page that is long enough to scroll.`}
    </Body>
  ));
}
