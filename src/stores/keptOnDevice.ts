import { getEnv, type IAnyStateTreeNode } from "mobx-state-tree";
import { getDependencies, type StoreEnvironment } from "./environment";

type Entry<Value> = {
  /** The device puts the store's path in front of it: "/DeliveryStore/PreviousSearches". */
  key: string;
  /** For a key that devices already hold without that path. */
  isBareKey?: boolean;
  /** What is read may come from an older version of the app. */
  fits(value: unknown): value is Value;
};

/** A value of a store that survives a restart. Nothing here fails: the app runs on without what the device loses. */
export function keptOnDevice<Value>({ key, isBareKey, fits }: Entry<Value>) {
  const getStorage = (store: IAnyStateTreeNode) =>
    (isBareKey ? getEnv<StoreEnvironment>(store) : getDependencies(store)).localStorage;

  return {
    /** Undefined when nothing is kept, or nothing that can be read or that fits. */
    async read(store: IAnyStateTreeNode): Promise<Value | undefined> {
      try {
        const value = await getStorage(store).getItem(key);
        return value !== null && fits(value) ? value : undefined;
      } catch {
        return undefined;
      }
    },

    /** Tells whether the device took it. Null takes the value back. */
    async write(store: IAnyStateTreeNode, value: Value | null): Promise<boolean> {
      try {
        await getStorage(store).setItem(key, value);
        return true;
      } catch {
        return false;
      }
    },
  };
}
