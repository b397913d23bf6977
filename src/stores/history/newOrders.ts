import { reaction } from "mobx";
import { addDisposer, getRoot, type SnapshotOut, toGenerator, types } from "mobx-state-tree";
import { keepTrying } from "@/time/keepTrying";
import { minuteNow } from "@/time/minuteNow";
import { keptOnDevice } from "../keptOnDevice";
import type { RootStore } from "../RootStore";
import { storeFlow } from "../storeFlow";

/** Each look brings the whole history. */
const LONGEST_PAUSE_MS = 2 * 60_000;
const LOOK_FOR_MS = 10 * 60_000;

const NewOrder = types.model({
  /** None where nobody knows whether the server took the order. */
  id: types.maybe(types.string),
  /** None where nobody knows who was signed in. */
  memberId: types.maybe(types.string),
  since: types.number,
  /** The order is younger. Only one without an id is found by it. */
  after: types.number,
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
 * pays, again. Android may close the app meanwhile, and a session may end: the order waits for its member.
 */
export const newOrders = (self: Self) => {
  let stopLooking = () => {};

  /** One far ahead was noted before the phone's clock was set back. */
  function isNew({ since }: NewOrder): boolean {
    return Math.abs(minuteNow() - since) < LOOK_FOR_MS;
  }

  /** Whoever has yet to get their profile may be that member, and would order again if they read that they have none. */
  function isOwn({ memberId }: NewOrder): boolean {
    const { isAwaited, profile } = getRoot<RootStore>(self).MemberStore;
    return !memberId || isAwaited || memberId === profile?.id;
  }

  /** One without an id is taken for the first that has come since, unless an earlier one is that. */
  function findAwaited(): NewOrder | undefined {
    const orders = self.newOrders.filter(isOwn);
    if (orders.length === 0) return undefined;
    const listed = [...self.activeOrders, ...self.orders].sort(
      (one, other) => one.date.getTime() - other.date.getTime(),
    );
    const found = new Set<string>();
    const unlisted = orders.filter((order) => {
      const match = listed.find(({ date, id }) =>
        order.id ? id === order.id : date.getTime() > order.after && !found.has(id),
      );
      if (match) found.add(match.id);
      return !match;
    });
    return unlisted.findLast(isNew);
  }

  function follow(order: NewOrder | undefined): void {
    stopLooking();
    stopLooking = order ? keepTrying(self.refreshOrders, LONGEST_PAUSE_MS) : () => {};
  }

  return {
    views: {
      /** The newest that may be placed and isn't listed yet. */
      get awaitedOrder(): NewOrder | undefined {
        return findAwaited();
      },
    },
    actions: {
      afterAttach: storeFlow(self, function* () {
        const keep = (orders: readonly NewOrder[]) => keptNewOrders.write(self, [...orders]);
        addDisposer(
          self,
          reaction(() => self.newOrders, keep),
        );
        addDisposer(self, reaction(findAwaited, follow));
        addDisposer(self, () => stopLooking());
        const kept = yield* toGenerator(keptNewOrders.read(self));
        if (kept) self.newOrders = [...kept.filter(isNew), ...self.newOrders];
      }),

      /** Asks for it now and then until it is listed, for ten minutes at most. */
      awaitOrder({
        id,
        memberId = getRoot<RootStore>(self).MemberStore.presentId,
        after = getRoot<RootStore>(self).OrderStore.findPaymentStart(),
      }: Partial<Omit<NewOrder, "since">> = {}): void {
        self.newOrders = [...self.newOrders.filter(isNew), { id, memberId, since: Date.now(), after }];
      },
    },
  };
};
