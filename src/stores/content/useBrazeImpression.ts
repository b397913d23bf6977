import { useEffect } from "react";

/** Reports a content card as seen: when it is first drawn, and again for each card that takes its place. */
export function useBrazeImpression({ brazeLogImpression }: { brazeLogImpression?: () => void }): void {
  useEffect(() => {
    brazeLogImpression?.();
  }, [brazeLogImpression]);
}
