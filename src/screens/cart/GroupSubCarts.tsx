import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { View } from "react-native";
import { sortByDefaultFirst, sortByName } from "@/stores/lines/SubCart";
import { useRootStore } from "@/stores/RootStoreContext";
import { CartItemList } from "./CartItemList";
import { SubCartHeader } from "./SubCartHeader";

/**
 * Everybody's part of a group's order, as its host sees it: whole parts can go, single lines can't be changed. What is
 * for the whole table stands above them.
 */
export const GroupSubCarts = observer(function GroupSubCarts({ children }: { children: ReactNode }) {
  const { CartStore } = useRootStore();
  const subCarts = [
    ...CartStore.subCartsAsArray.map(({ id, name, orderItems }) => ({
      id,
      name,
      lineIds: orderItems.map((line) => line.id),
      isRemoved: false,
    })),
    ...CartStore.removedSubCartIds.map((removed) => ({ ...removed, lineIds: [], isRemoved: true })),
  ]
    .sort(sortByName)
    .sort(sortByDefaultFirst);
  if (subCarts.length === 0) return null;

  return (
    <View className="rounded-2xl bg-fresh-white px-4 pb-4">
      {children}
      {subCarts.map(({ id, isRemoved, lineIds, name }) => (
        // The host's own stands twice when they have filled it anew since removing it.
        <View key={`${id} ${isRemoved}`}>
          <SubCartHeader
            isRemovalDisabled={CartStore.loading}
            isRemoved={isRemoved}
            itemCount={lineIds.length}
            name={name ?? ""}
            onRemove={() => CartStore.removeSubCart(id)}
            onUndo={() => CartStore.afterValidation(() => CartStore.undoRemoveSubCart(id))}
          />
          <CartItemList allowInteraction={false} orderItems={lineIds} />
        </View>
      ))}
    </View>
  );
});
