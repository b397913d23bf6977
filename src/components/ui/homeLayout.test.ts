/*
 * Runs the home layout for three screens and feeds its result into the gradient's height, so the
 * figures of one row depend on each other.
 */
import { calculateGradientHeight, calculateHomeLayout } from "./homeLayout";

const portrait = { screenWidth: 393, screenHeight: 852, topSafeArea: 59, bottomSafeArea: 34 };
const small = { screenWidth: 360, screenHeight: 640, topSafeArea: 0, bottomSafeArea: 0 };
const landscape = { screenWidth: 852, screenHeight: 393, topSafeArea: 0, bottomSafeArea: 21 };

// In the first row the hero may take 393 × 1.2 = 471.6, and the sheet gets the rest. In the third
// the rest would be less than 90 + 80 = 170, so that minimum wins and the hero shrinks. The fourth
// has a minimum of 130, below the 165.7 left over, so its footer changes nothing.
test.each([
  { size: portrait, hasRecentOrders: false, sheet: 165.7, hero: 614.6, gradient: 350 },
  { size: portrait, hasRecentOrders: true, sheet: 126.4, hero: 653.9, gradient: 350 },
  // The cart's button would cover all of it.
  { size: small, hasRecentOrders: true, footerHeight: 80, sheet: 170, hero: 432.3, gradient: 320.61 },
  { size: portrait, hasRecentOrders: false, footerHeight: 40, sheet: 165.7, hero: 614.6, gradient: 350 },
  { size: landscape, hasRecentOrders: true, sheet: 90, hero: 244.3, gradient: 118.97 },
])(
  "on a screen $size.screenWidth wide the sheet rests at $sheet under a hero of $hero",
  ({ size, sheet, hero, gradient, ...contents }) => {
    const layout = calculateHomeLayout({ ...size, ...contents });
    expect(layout.sheetHeight).toBeCloseTo(sheet);
    expect(layout.heroContainerHeight).toBeCloseTo(hero);
    // `layout` brings the `heroVisualHeight` that the landscape case needs: about 160.3 / 1.2 ×
    // 350 / 393 = 118.97.
    expect(calculateGradientHeight({ ...size, ...layout })).toBeCloseTo(gradient);
  },
);
