/*
 * Chooses between the two forms of the card by a feature flag; both take the same props, so
 * callers need not know which is drawn.
 */
import { observer } from "mobx-react-lite";
import { useFeature } from "@/stores/flags/useFeature";
import { ImprovedMenuItemCard } from "./ImprovedMenuItemCard";
import type { MenuItemCardProps } from "./MenuItemCardBase";
import { OlderMenuItemCard } from "./OlderMenuItemCard";

export const MenuItemCard = observer(function MenuItemCard(props: MenuItemCardProps) {
  const Card = useFeature("improved-menu-screen") ? ImprovedMenuItemCard : OlderMenuItemCard;
  return <Card {...props} />;
});
