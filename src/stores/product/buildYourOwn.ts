import type { OrderOption } from "../lines/OrderOption";
import type { Choice } from "../menu/Choice";
import type { ProductDetailsFields } from "./ProductDetailsFields";
import type { picks } from "./picks";

/** Leads through a build-your-own product: one choice after the other, and last all extra ingredients together. */
export const buildYourOwn = (self: ProductDetailsFields & ReturnType<typeof picks>) => {
  const getSteps = () => self.product?.byoChoices ?? [];

  const isExtraReady = (choice: Choice) => {
    const extras = self.getOptionsForChoice(choice.name);
    return (
      isWithinLimits(extras.length, choice) &&
      extras.every(({ quantity }) => quantity <= choice.maximumOptionQuantity)
    );
  };

  /** The choices of the current step are answered. */
  const nextStepReady = (): boolean => {
    const step = getSteps()[self.buildYourOwnChoiceStep];
    if (!step) return false;
    if (Array.isArray(step)) return step.every(isExtraReady);
    return isWithinLimits(countUnits(self.getOptionsForChoice(step.name)), step);
  };

  return {
    views: {
      nextStepReady,
      /** Any other product has no steps to go. */
      get isLastStep(): boolean {
        return !self.product?.isByoProduct || self.buildYourOwnChoiceStep >= getSteps().length - 1;
      },
    },
    actions: {
      /** The last one, if there aren't so many. */
      goToStep(step: number): void {
        self.buildYourOwnChoiceStep = Math.min(step, Math.max(0, getSteps().length - 1));
      },
      resetStep(): void {
        self.buildYourOwnChoiceStep = 0;
      },
      nextStep(): void {
        if (nextStepReady()) self.buildYourOwnChoiceStep += 1;
      },
      previousStep(): void {
        self.buildYourOwnChoiceStep -= 1;
      },
    },
  };
};

function isWithinLimits(count: number, { maximumOptionLimit, minimumOptionLimit }: Choice): boolean {
  return minimumOptionLimit <= count && count <= maximumOptionLimit;
}

function countUnits(picks: readonly OrderOption[]): number {
  return picks.reduce((count, { quantity }) => count + quantity, 0);
}
