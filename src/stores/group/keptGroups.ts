import { type SnapshotOut, types } from "mobx-state-tree";
import { keptOnDevice } from "../keptOnDevice";

const HostedGroup = types.model({
  id: types.string,
  /** As far as the host knows. */
  isOpen: types.boolean,
});

export type HostedGroup = SnapshotOut<typeof HostedGroup>;

/**
 * The last group that this device opened, unless it was ordered for. The server knows a group's host only while their
 * app runs: after that, nobody can order what the guests hand in.
 */
export const keptHostedGroup = keptOnDevice({
  key: "HostedGroup",
  fits: (value): value is HostedGroup => HostedGroup.is(value),
});

/** The last group that a guest has sent their cart to from this device. To add more, they open its link again. */
export const keptHandIn = keptOnDevice({
  key: "HandedInTo",
  fits: (value): value is string => typeof value === "string",
});
