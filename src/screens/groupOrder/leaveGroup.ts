import { ANALYTICS_EVENTS } from "@/constants";
import { analytics } from "@/services/analytics";
import type { RootStore } from "@/stores/RootStore";

/** The answer to "Leaving?" for a guest whose host may have an order of theirs. */
export const ORDER_STAYS =
  "If so, nothing more will be added to the group's order. What your host already has from you stays in it.";

/** The guest has confirmed that they leave. */
export async function leaveGroup({ GroupOrderStore }: RootStore): Promise<void> {
  analytics.track(ANALYTICS_EVENTS.GROUP_ORDER_GROUP_LEFT, { name: GroupOrderStore.name });
  await GroupOrderStore.leaveGroup();
}
