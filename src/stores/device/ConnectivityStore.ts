import { types } from "mobx-state-tree";

export const ConnectivityStore = types
  .model("ConnectivityStore", { isConnected: true })
  .views((self) => ({
    get online() {
      return self.isConnected;
    },
    get offline() {
      return !self.isConnected;
    },
  }))
  .actions((self) => ({
    /** Takes the network's own report; while that is undetermined, the device counts as offline. */
    setIsConnected({ isConnected }: { isConnected?: boolean | null }) {
      self.isConnected = isConnected ?? false;
    },
  }));
