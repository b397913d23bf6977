/*
 * Checks the share that the progress bar speaks, and with it the rounding and the limits of the
 * calculation.
 */
import { render, screen } from "@testing-library/react-native";
import { SurpriseProgressBar } from "./SurpriseProgressBar";

// 2000 of 3000 is 66.67, spoken as 67. The other rows cover overshoot, a negative amount, and a
// target of zero or null.
test.each([
  { currentCents: 2000, targetCents: 3000, percent: 67 },
  { currentCents: 9000, targetCents: 8000, percent: 100 },
  { currentCents: -500, targetCents: 8000, percent: 0 },
  { currentCents: 4000, targetCents: 0, percent: 0 },
  { currentCents: 4000, targetCents: null, percent: 0 },
])("$currentCents of $targetCents cents are $percent percent", async ({ percent, ...amounts }) => {
  await render(<SurpriseProgressBar qualifyingMessage="Spend more" {...amounts} />);
  expect(screen.getByLabelText(`Spend more. ${percent} percent complete.`)).toBeTruthy();
});
