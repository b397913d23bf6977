import { dayjs } from "@/time/dayjs";

/** What the device keeps under `MENU_PROMOTION_DISMISSED_KEY`. `expiresAt` is the moment of the dismissal. */
export type PromotionDismissal = { dismissed: boolean; expiresAt: string };

export function createDismissal(): PromotionDismissal {
  return { dismissed: true, expiresAt: new Date().toISOString() };
}

/** A dismissal holds for the rest of the guest's calendar day. */
export function isDismissalInForce(dismissal: PromotionDismissal | null | undefined): boolean {
  return !!dismissal?.dismissed && !dayjs().isAfter(dismissal.expiresAt, "day");
}
