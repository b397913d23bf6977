import { useRootStore } from "../RootStoreContext";
import type { Competition } from "./CompetitionStore";

/** The competition, if there is one. The component that asks is an observer, so it follows the entries left. */
export function useCompetition() {
  const { competition, loading } = useRootStore().CompetitionStore;
  const isActive = isCompetitionActive(competition);
  return {
    name: competition?.name,
    handle: competition?.handle,
    entries: competition?.entries,
    startDate: competition?.startDate,
    endDate: competition?.endDate,
    isActive,
    isLoading: loading,
    userCanEnter: isActive && !!competition?.entries,
  };
}

/** Neither the moment of its start nor that of its end counts. */
export function isCompetitionActive(competition: Competition | null): boolean {
  if (!competition) return false;
  const now = Date.now();
  return competition.startDate.getTime() < now && now < competition.endDate.getTime();
}
