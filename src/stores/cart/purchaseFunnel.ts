import type { CartFields, FunnelStep } from "./CartFields";

/** How long the guest takes from the first look at a product to the order. */
export const purchaseFunnel = (self: CartFields) => ({
  views: {
    /** Whole seconds, rounded up; null unless both steps were taken. */
    getFunnelDuration(from: FunnelStep, to: FunnelStep): number | null {
      const { [from]: start, [to]: end } = self.funnelTimestamps;
      return start === undefined || end === undefined ? null : Math.ceil((end - start) / 1000);
    },
  },
  actions: {
    setFunnelTimestamp(step: FunnelStep): void {
      self.funnelTimestamps = { ...self.funnelTimestamps, [step]: Date.now() };
    },
  },
});
