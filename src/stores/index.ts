export { formatBytes } from "@/formatters";
export { formatDaypartTime, useDaypartCountdown } from "@/time/daypart";
export { useCompetition } from "./competition/useCompetition";
export { useSafeReferenceItemsWithFeatureFlag } from "./flags/useSafeReferenceItemsWithFeatureFlag";
export { useDigitalWallet } from "./member/useDigitalWallet";
export { initialState, RootStore } from "./RootStore";
export { RootStoreContext, RootStoreProvider, useRootStore } from "./RootStoreContext";
export { Restaurant as RestaurantModel } from "./restaurants/Restaurant";
