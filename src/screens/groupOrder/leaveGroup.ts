import { ANALYTICS_EVENTS } from "@/constants";
import { analytics } from "@/services/analytics";
import type { RootStore } from "@/stores/RootStore";

/** The guest has confirmed that they leave. */
export async function leaveGroup({ GroupOrderStore }: RootStore): Promise<void> {
  analytics.track(ANALYTICS_EVENTS.GROUP_ORDER_GROUP_LEFT, { name: GroupOrderStore.name });
  await GroupOrderStore.leaveGroup();
}
