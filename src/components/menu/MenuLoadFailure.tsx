/*
 * Shows an error message whose link asks `MenuStore` to load the menu once more. It keeps no state
 * and doesn't await the load, so its parent decides when it goes.
 */
import { View } from "react-native";
import { InPageMessage } from "@/components/ui/InPageMessage";
import { useRootStore } from "@/stores/RootStoreContext";

/** Stands in the place of a menu that didn't come. */
export function MenuLoadFailure() {
  const { MenuStore } = useRootStore();
  return (
    <View className="p-4">
      <InPageMessage
        body="Please check your internet connection."
        heading="We couldn't load the menu"
        linkText="Try again"
        onLinkPress={() => MenuStore.loadMenu()}
        variant="error"
      />
    </View>
  );
}
