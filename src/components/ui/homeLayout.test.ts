import { calculateGradientHeight, calculateHeadlineTopGap, calculateHomeLayout } from "./homeLayout";

const portrait = { screenWidth: 393, screenHeight: 852, topSafeArea: 59, bottomSafeArea: 34 };
const landscape = { screenWidth: 852, screenHeight: 393, topSafeArea: 0, bottomSafeArea: 21 };

test.each([
  { size: portrait, hasRecentOrders: false, sheet: 165.7, hero: 614.6, gradient: 350 },
  { size: portrait, hasRecentOrders: true, sheet: 126.4, hero: 653.9, gradient: 350 },
  { size: landscape, hasRecentOrders: true, sheet: 90, hero: 244.3, gradient: 118.97 },
])("on a screen $size.screenWidth wide the sheet rests at $sheet under a hero of $hero", (row) => {
  const layout = calculateHomeLayout({ ...row.size, hasRecentOrders: row.hasRecentOrders });
  expect(layout.sheetHeight).toBeCloseTo(row.sheet);
  expect(layout.heroContainerHeight).toBeCloseTo(row.hero);
  expect(calculateGradientHeight({ ...row.size, ...layout })).toBeCloseTo(row.gradient);
});

test.each([
  { heroVisualHeight: 500, headlineHeight: 150, carouselHeight: 0, gap: 100 },
  { heroVisualHeight: 245, headlineHeight: 150, carouselHeight: 0, gap: 50 },
  { heroVisualHeight: 361, headlineHeight: 150, carouselHeight: 100, gap: 50 },
  { heroVisualHeight: 150, headlineHeight: 150, carouselHeight: 0, gap: 100 },
  { heroVisualHeight: 95, headlineHeight: 0, carouselHeight: 0, gap: 100 },
])(
  "in $heroVisualHeight a headline of $headlineHeight stands $gap below the picker",
  ({ gap, ...heights }) => {
    expect(calculateHeadlineTopGap(heights)).toBeCloseTo(gap);
  },
);
