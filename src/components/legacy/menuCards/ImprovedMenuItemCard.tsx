/*
 * Draws the card through MenuItemCardBase with its own text styles and a fixed height, 429 when
 * tall is set and 280 otherwise.
 */
import { BodyExtraSmall, BodySmallSemi, ProductTile } from "@/components/legacy";
import { type CardLook, MenuItemCardBase, type MenuItemCardProps } from "./MenuItemCardBase";

export const TALL_HEIGHT = 429;
export const SHORT_HEIGHT = 280;

/**
 * Props are spread last, so the colour that the base passes for an unavailable product wins.
 */
const LOOK: CardLook = {
  Title: (props) => <ProductTile color="flameGrillBlack" {...props} />,
  From: (props) => <BodyExtraSmall color="newTextSecondary" {...props} />,
  Price: (props) => <BodySmallSemi color="flameGrillBlack" {...props} />,
  Energy: (props) => <BodyExtraSmall color="newTextSecondary" {...props} />,
};

export function ImprovedMenuItemCard(props: MenuItemCardProps) {
  return <MenuItemCardBase {...props} height={props.tall ? TALL_HEIGHT : SHORT_HEIGHT} look={LOOK} />;
}
