/*
 * Draws an info alert about the end of Halal supply in QLD, its paragraphs parted by a blank line.
 */
import { Alert } from "@/components/legacy/Alert";

const PARAGRAPHS = [
  "Unfortunately, as of 30th January our QLD supply partners have made changes to their production processes and no longer offer Halal chicken.",
  "We’re sorry for any inconvenience this causes.",
];

export function HalalAlert() {
  return <Alert heading="Halal Certification Update" text={PARAGRAPHS.join("\n\n")} type="info" />;
}
