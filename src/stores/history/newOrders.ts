import { reaction, when } from "mobx";
import { addDisposer, type SnapshotOut, toGenerator, types } from "mobx-state-tree";
import { minuteNow } from "@/time/minuteNow";
import { keptOnDevice } from "../keptOnDevice";
import { storeFlow } from "../storeFlow";

const LOOK_INTERVAL_MS = 15_000;
const LOOK_FOR_MS = 10 * 60_000;
/** So long before it is given up can an order have been placed, by a phone's clock that may be a little fast. */
const LONGEST_WAIT_MS = 5 * 60_000;

const NewOrder = types.model({
  /** None where nobody knows whether the server took the order. */
  id: types.maybe(types.string),
  since: types.number,
});

export type NewOrder = SnapshotOut<typeof NewOrder>;

const NewOrders = types.array(NewOrder);

const keptNewOrders = keptOnDevice({
  key: "NewOrders",
  fits: (value): value is NewOrder[] => NewOrders.is(value),
});

type Listed = readonly { readonly id: string; readonly date: Date }[];

type Self = {
  newOrders: readonly NewOrder[];
  readonly activeOrders: Listed;
  readonly orders: Listed;
  refreshOrders(): void;
};

/**
 * Follows an order that the server may list only minutes after it took it: whoever reads that they have none orders, and
 * pays, again. Android may close the app meanwhile.
 */
export const newOrders = (self: Self) => {
  const closing = new AbortController();

  /** One without an id is taken for the one that has just come. */
  function isListed({ id, since }: NewOrder): boolean {
    return [...self.activeOrders, ...self.orders].some((order) =>
      id ? order.id === id : order.date.getTime() > since - LONGEST_WAIT_MS,
    );
  }

  function isAwaited(order: NewOrder): boolean {
    return self.newOrders.includes(order) && !isListed(order) && minuteNow() < order.since + LOOK_FOR_MS;
  }

  function follow(order: NewOrder): void {
    self.newOrders = [...self.newOrders.filter(isAwaited), order];
    const looks = setInterval(self.refreshOrders, LOOK_INTERVAL_MS);
    const stopLooking = () => clearInterval(looks);
    when(() => !isAwaited(order), { signal: closing.signal }).then(stopLooking, stopLooking);
  }

  return {
    views: {
      /** The newest that may be placed and isn't listed yet. */
      get awaitedOrder(): NewOrder | undefined {
        return self.newOrders.findLast(isAwaited);
      },
    },
    actions: {
      afterAttach: storeFlow(self, function* () {
        const keep = (orders: readonly NewOrder[]) => keptNewOrders.write(self, [...orders]);
        addDisposer(
          self,
          reaction(() => self.newOrders, keep),
        );
        addDisposer(self, () => closing.abort());
        const kept = yield* toGenerator(keptNewOrders.read(self));
        kept?.forEach(follow);
      }),

      /** Asks for it now and then until it is listed, for ten minutes at most. */
      awaitOrder(id?: string): void {
        follow({ id, since: Date.now() });
      },
    },
  };
};
