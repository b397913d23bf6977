import { showSystemAlert } from "@/services/systemAlert";
import type { SubCart } from "@/stores/lines/SubCart";
import { useRootStore } from "@/stores/RootStoreContext";
import { useCartSheet } from "./useCartSheet";

/**
 * A guest may have handed in their cart since the host's app last looked. Returns what looks once more, and tells
 * whether the host goes on to pay; where not, they have been told why.
 */
export function useLastLookAtGroup(): () => Promise<boolean> {
  const { AlertsStore, GroupOrderStore } = useRootStore();
  const { parentNavigation } = useCartSheet();

  return async () => {
    const { hasFailed, lateCarts } = await GroupOrderStore.lookOnceMore();
    if (!parentNavigation.isFocused()) return false;
    if (lateCarts.length > 0) {
      AlertsStore.add({
        title: "Your group order has grown",
        body: `${lateCarts.map(describeCart).join("\n")}\n\nPlease have a look, then check out.`,
      });
      return false;
    }
    return !hasFailed || askToGoOn();
  };
}

/** On a small screen it stands out of sight. */
function describeCart({ name, orderItems }: SubCart): string {
  const lines = orderItems.map(({ product, quantity }) => `${quantity} × ${product?.name ?? "item"}`);
  return `${name || "A guest"} just added ${lines.join(", ")}.`;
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
