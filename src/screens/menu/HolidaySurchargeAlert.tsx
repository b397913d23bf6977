/*
 * Draws an info alert, which can be dismissed, about the surcharge and the points on public
 * holidays.
 */
import { Alert } from "@/components/legacy/Alert";

/**
 * The rate also stands in the heading below, so both texts must change together.
 */
const PARAGRAPHS = [
  "We love a good celebration and so do our team. That’s why we’ve introduced a 15% surcharge on Public Holidays, allowing us to stay open and keep the good times cookin’.",
  "For our members, today (and future public holidays) you’ll be unable to pay with points, but your order still earns them.",
  "Thanks for understanding.",
];

export function HolidaySurchargeAlert() {
  return (
    <Alert
      allowDismissal
      heading="15% surcharge applies on Public Holidays"
      text={PARAGRAPHS.join("\n\n")}
      type="info"
    />
  );
}
