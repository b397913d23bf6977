export { useCompetition } from "./competition/useCompetition";
export { useSafeReferenceItemsWithFeatureFlag } from "./flags/useSafeReferenceItemsWithFeatureFlag";
export { formatBytes } from "./formatBytes";
export { useDigitalWallet } from "./member/useDigitalWallet";
export { initialState, RootStore } from "./RootStore";
export { RootStoreContext, RootStoreProvider, useRootStore } from "./RootStoreContext";
export { Restaurant as RestaurantModel } from "./restaurants/Restaurant";
export { formatDaypartTime, useDaypartCountdown } from "./time/daypart";
