/*
 * Wraps `WebLink` with a press handler that tracks the event. It comes after the spread, and the
 * type bars `onPress`, so a caller can't displace the tracking.
 */
import type { ComponentProps } from "react";
import { WebLink } from "@/components/legacy";
import { ANALYTICS_EVENTS } from "@/constants";
import { analytics } from "@/services/analytics";

/** Opens the menu's allergen document, and reports it. */
export function AllergenPDFLink(props: Omit<ComponentProps<typeof WebLink>, "onPress">) {
  return <WebLink {...props} onPress={() => analytics.track(ANALYTICS_EVENTS.ALLERGEN_PDF_VIEWED)} />;
}
