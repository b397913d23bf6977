import { observer } from "mobx-react-lite";
import { View } from "react-native";
import { CartActionButtonSpacer } from "@/components/ui/CartActionButton";
import { useRootStore } from "@/stores/RootStoreContext";
import { AllergenLink } from "./AllergenLink";
import { MenuDisclaimer } from "./MenuDisclaimer";

/** The menu's small print, and the room to scroll it clear of what floats over the list. */
export const MenuListFooter = observer(function MenuListFooter() {
  const hasBanner = !!useRootStore().MenuStore.surpriseAndDelightBanner?.cta;
  return (
    <View className={hasBanner ? "pb-26" : "pb-6"}>
      <AllergenLink />
      <MenuDisclaimer />
      <CartActionButtonSpacer />
    </View>
  );
});
