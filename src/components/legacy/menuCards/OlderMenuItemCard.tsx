/*
 * Draws the card through MenuItemCardBase in Body texts and without a fixed height; tall still
 * changes the picture's shape.
 */
import { Body } from "@/components/legacy";
import { type CardLook, MenuItemCardBase, type MenuItemCardProps } from "./MenuItemCardBase";

/**
 * Made once, outside the component, so that React does not remount the texts at each render.
 */
const LOOK: CardLook = {
  Title: (props) => <Body color="black" fontWeight="500" variant={2} {...props} />,
  From: (props) => <Body color="grey700" variant={3} {...props} />,
  Price: (props) => <Body color="black" variant={3} {...props} />,
  Energy: (props) => <Body color="greyPrimary" variant={3} {...props} />,
};

export function OlderMenuItemCard(props: MenuItemCardProps) {
  return <MenuItemCardBase {...props} look={LOOK} />;
}
