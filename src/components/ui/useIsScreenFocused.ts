import { useOnlyInFront } from "./useOnlyInFront";

/** Whether the screen around the caller is the one in front. */
export const useIsScreenFocused = () => useOnlyInFront(true);
