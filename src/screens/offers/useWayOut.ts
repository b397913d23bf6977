import { useNavigation } from "@react-navigation/native";
import { useEffect, useRef } from "react";
import { SHEET_ROUTES } from "@/constants";
import { closeOwnRoute } from "@/navigation/closeOwnRoute";
import { navigationService } from "@/navigation/navigationService";
import { openMenu } from "@/navigation/openMenu";
import { useRootStore } from "@/stores/RootStoreContext";

/** How long a screen takes to slide away. Once removed, it is no longer told when that ends. */
const BACK_TRANSITION_MS = 300;

/** "back" is the screen below, and no further. */
type Destination = "back" | "cart" | "menu";

/** Wherever the way back is taken, by button, key or gesture, it leads to `usual`. Gives what leaves for another place. */
export function useWayOut(usual: Destination): (destination: Destination) => void {
  const navigation = useNavigation();
  const { MemberStore } = useRootStore();
  const chosen = useRef<Destination>(undefined);

  useEffect(
    () =>
      navigation.addListener("beforeRemove", ({ data }) => {
        const destination = chosen.current ?? usual;
        if (destination === "back" || !["GO_BACK", "POP"].includes(data.action.type)) return;
        // A session that ends closes the screen too, and leaves nothing in the cart.
        if (destination === "cart" && !MemberStore.isSignedIn) return;
        setTimeout(destination === "cart" ? openCart : openMenu, BACK_TRANSITION_MS);
      }),
    [navigation, usual, MemberStore],
  );

  return (destination) => {
    chosen.current = destination;
    closeOwnRoute(navigation);
  };
}

function openCart(): void {
  navigationService.navigate(SHEET_ROUTES.CART);
}
