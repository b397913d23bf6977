import { useState } from "react";
import { useRootStore } from "../RootStoreContext";

/**
 * Gives what tells, after a wait, whether the member who began here has signed out. Another may be in their place. One
 * whose session ended by itself hasn't left.
 */
export function useHasMemberLeft(): () => boolean {
  const { MemberStore } = useRootStore();
  const [memberId] = useState(MemberStore.presentId);
  return () => MemberStore.presentId !== memberId;
}
