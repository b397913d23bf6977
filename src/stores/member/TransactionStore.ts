import { getEnv, getRoot, toGenerator, types } from "mobx-state-tree";
import type { StoreEnvironment } from "../environment";
import type { RootStore } from "../RootStore";
import { loadFlow } from "../storeFlow";
import { uniqueById } from "../unique";
import { Transaction } from "./Transaction";
import { GET_TRANSACTIONS } from "./transactionQueries";

// The statement loads when it is first shown, and shows that it is loading from the start.
export const transactionStoreInitial = { loading: true };

/** The member's points statement. */
export const TransactionStore = types
  .model("TransactionStore", {
    /** When the newest answer was asked for; 0 before the first. */
    lastLoaded: 0,
    loading: false,
    /** What the member is told about the last load, if it failed. */
    error: types.maybeNull(types.string),
  })
  .volatile(() => ({
    /** In the server's order. */
    transactions: [] as readonly Transaction[],
  }))
  .views((self) => ({
    get loaded(): boolean {
      return self.lastLoaded !== 0;
    },
    /** A movement has yet to be confirmed, as that of an order until it is served. */
    get hasPending(): boolean {
      return self.transactions.some(({ isPending }) => isPending);
    },
  }))
  .actions((self) => ({
    /** Never fails: see `error`. */
    loadTransactions: loadFlow(self, function* () {
      const { getMemberClient, logger } = getEnv<StoreEnvironment>(self);
      self.error = null;
      self.loading = true;
      const askedAt = Date.now();
      try {
        const client = yield* toGenerator(getMemberClient());
        const { data } = yield* toGenerator(client.query({ query: GET_TRANSACTIONS }));
        const stores = getRoot<RootStore>(self);
        self.transactions = uniqueById(data.transactions).map((record) => new Transaction(record, stores));
        self.lastLoaded = askedAt;
      } catch (error) {
        self.error = "Error fetching points transactions";
        logger.error("Error fetching transaction data", { error });
      } finally {
        self.loading = false;
      }
    }),

    clearSessionData(): void {
      self.lastLoaded = 0;
      self.error = null;
      self.transactions = [];
    },
  }));
