import { getRoot, type Instance, types } from "mobx-state-tree";
import type { GroupOrderStatus } from "@/constants";
import type { RootStore } from "../RootStore";
import { GroupOrder, type GroupOrderRecord } from "./GroupOrder";

/** What the device knows of the group that it takes part in. */
export const GroupOrderFields = types
  .model("GroupOrderStore", {
    loading: false,
    /** This device opened the group, and pays for all. */
    isHost: false,
    /** The guest's name in the group. */
    inviteeName: types.maybeNull(types.string),
    group: types.maybe(GroupOrder),
    /** When the host began to open the group. */
    requestTime: types.maybe(types.Date),
  })
  .volatile(() => ({
    areGuestCartsPaused: false,
    /** To which group this device last sent its guest's cart. The host may have it, whatever came of the answer. */
    handedInTo: undefined as string | undefined,
    /** The host has pressed Checkout or Confirm, and waits for a last look at the guests' carts. */
    isLookingOnceMore: false,
    /** The timer that looks for guests' carts, while it runs. */
    groupCartsPollingId: null as ReturnType<typeof setInterval> | null,
    /** From a link that the guest hasn't followed up yet. */
    invite: undefined as { group: GroupOrderRecord } | undefined,
  }))
  .views((self) => ({
    get id(): string | undefined {
      return self.group?.id;
    },
    get name(): string | undefined {
      return self.group?.name;
    },
    get shareLink(): string | undefined {
      return self.group?.shareLink;
    },
    get status(): GroupOrderStatus | undefined {
      return self.group?.status;
    },
    get isInGroup(): boolean {
      return !!self.group;
    },
    get isGroupInvitee(): boolean {
      return !!self.group && !self.isHost;
    },
    /** The guest may have dishes with the host already. Those can't be taken back. */
    get mayHaveHandedIn(): boolean {
      return !!self.group && self.group.id === self.handedInTo;
    },
    get hasInvite(): boolean {
      return !!self.invite;
    },
    /** Not while the host pays: what they agreed to has to be what is ordered. Only a last look takes them even then. */
    get takesGuestCarts(): boolean {
      if (self.isLookingOnceMore) return true;
      return !self.areGuestCartsPaused && !getRoot<RootStore>(self).CartStore.isSent;
    },
  }))
  .views((self) => ({
    /** For the host the group ends with the order. */
    get canLeaveGroup(): boolean {
      return self.isGroupInvitee;
    },
  }));

export interface GroupOrderFields extends Instance<typeof GroupOrderFields> {}
