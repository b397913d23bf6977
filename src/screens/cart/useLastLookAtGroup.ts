import { showSystemAlert } from "@/services/systemAlert";
import { useRootStore } from "@/stores/RootStoreContext";
import { useCartSheet } from "./useCartSheet";

/**
 * A guest may have handed in their cart since the host's app last looked. Returns what looks once more, and tells
 * whether the host goes on to pay; where not, they have been told why.
 */
export function useLastLookAtGroup(): () => Promise<boolean> {
  const { GroupOrderStore } = useRootStore();
  const { parentNavigation } = useCartSheet();

  return async () => {
    const outcome = await GroupOrderStore.lookOnceMore();
    if (outcome === "grown" || !parentNavigation.isFocused()) return false;
    return outcome === "complete" || askToGoOn();
  };
}

/** A host can't leave their group: a look that keeps failing must not keep them from ordering. */
function askToGoOn(): Promise<boolean> {
  return new Promise((resolve) =>
    showSystemAlert(
      "We couldn't check your group",
      "Anything that your guests have just added may be missing.",
      [
        { text: "Back to your order", style: "cancel", onPress: () => resolve(false) },
        { text: "Check out anyway", onPress: () => resolve(true) },
      ],
    ),
  );
}
