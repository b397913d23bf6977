/*
 * Shows the badge in the component catalogue: five stories with one badge each, then a page that
 * lays out many of them in sections. The argument objects feed both the single stories and the
 * page, so a change to one of them shows in both places. `Section` and `Sample` are local helpers
 * that give the page its headings and titled examples.
 */
import type { ComponentProps, ReactNode } from "react";
import { View } from "react-native";
import { frame } from "@/catalogue/frame";
import { Example, Showcase } from "@/catalogue/Showcase";
import type { Meta, Story } from "@/catalogue/story";
import { Badge } from "./Badge";
import { Body } from "./typography";

type Props = ComponentProps<typeof Badge>;

/**
 * `satisfies` checks this object against the badge's props while keeping its own narrower type.
 */
export default {
  title: "Components/Badge",
  component: Badge,
  argTypes: {
    type: { control: "select", options: ["secondary", "red", "teal"], description: "Badge type variant" },
    size: { control: "select", options: ["small", "medium", "large"], description: "Badge size" },
  },
  decorators: [frame("flex-1 items-start bg-warm-white-1 p-12")],
} satisfies Meta<Props>;

/**
 * The objects below spread this one, directly or through another, and override what differs. `as
 * const` keeps values such as "medium" as literals; widened to string they would no longer fit the
 * badge's unions.
 */
const soldOut = { type: "secondary", children: "Sold Out", size: "medium" } as const;
const deliveryOffer = { ...soldOut, type: "red", children: "get free delivery" } as const;
/**
 * Takes the red type and the medium size by way of `deliveryOffer`, then replaces the text and
 * adds the tick. A change to the delivery offer's type therefore reaches this one as well.
 */
const offerApplied = { ...deliveryOffer, children: "offer applied", icon: "tick" } as const;
const small = { ...soldOut, children: "Small Badge", size: "small" } as const;
const large = { ...soldOut, children: "Large Badge", size: "large" } as const;

export const Default: Story<Props> = { args: soldOut };
export const DeliveryOffer: Story<Props> = { args: deliveryOffer };
export const OfferApplied: Story<Props> = { args: offerApplied };
export const Small: Story<Props> = { args: small };
export const Large: Story<Props> = { args: large };

/**
 * Uses `render` instead of `args` because it draws many badges at once. The absolute placement
 * stretches the page to its parent's edges, where padding would otherwise push it in.
 */
export const AllBadges: Story<Props> = {
  render: () => (
    <View className="absolute inset-0">
      <Showcase
        description="Badge components for status indicators, labels, and notifications"
        title="Badge Component"
      >
        <Section description="Different badge variants for various use cases" title="Badge Types">
          <Sample label="SECONDARY (Default)" {...soldOut} />
          <Sample label="RED" {...deliveryOffer} />
          <Sample label="RED with Icon" {...offerApplied} />
          <Sample label="TEAL" type="teal">
            Special Offer
          </Sample>
        </Section>
        <Section description="Three size variants for different contexts" title="Badge Sizes">
          <Sample label="Small (8px)" {...small} />
          <Sample label="Medium (12px) - Default" type="secondary">
            Medium Badge
          </Sample>
          <Sample label="Large (18px)" {...large} />
        </Section>
        <Section title="Common Use Cases">
          <Sample label="Product Sold Out" {...soldOut} />
          <Sample label="Delivery Offer (Not in Cart)" {...deliveryOffer} />
          <Sample label="Offer Applied (In Cart)" {...offerApplied} />
        </Section>
        <Section description="Badges displayed together" title="Multiple Badges">
          <View className="flex-row flex-wrap items-center gap-2">
            <Badge type="red">New</Badge>
            <Badge type="secondary">Limited Time</Badge>
            <Badge type="teal">Popular</Badge>
            <Badge icon="tick" type="red">
              In Cart
            </Badge>
          </View>
        </Section>
      </Showcase>
    </View>
  ),
};

/**
 * The description is optional, and `!!` turns an empty one into false, since React Native fails on
 * a bare string outside a text element.
 */
function Section({
  title,
  description,
  children,
}: {
  title: string;
  description?: string;
  children: ReactNode;
}) {
  return (
    <View className="gap-3">
      <Body fontWeight="bold" variant={2}>
        {title}
      </Body>
      {!!description && (
        <Body color="grey70" variant={4}>
          {description}
        </Body>
      )}
      {children}
    </View>
  );
}

/**
 * `label` is taken out first so that it does not reach the badge. `flex-start` keeps the badge as
 * wide as its content instead of stretching it, and a sample may override that because its props
 * come later.
 */
function Sample({ label, ...props }: Props & { label: string }) {
  return (
    <Example title={label}>
      <Badge alignSelf="flex-start" {...props} />
    </Example>
  );
}
