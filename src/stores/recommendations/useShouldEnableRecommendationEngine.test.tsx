/*
 * Renders the hook inside the stores of a test app and compares its answer with the flag's
 * whitelist. The first row meets both conditions, dine-in and a listed restaurant; the others each
 * break one, the last with a whitelist that has no `restaurants` at all.
 */
import { renderHook } from "@testing-library/react-native";
import { openTestApp } from "../../../testing/openTestApp";
import { RootStoreProvider } from "../RootStoreContext";
import { useShouldEnableRecommendationEngine } from "./useShouldEnableRecommendationEngine";

test.each([
  { orderType: "DINE_IN" as const, whitelist: { restaurants: ["274"] }, isOffered: true },
  { orderType: "PICK_UP" as const, whitelist: { restaurants: ["274"] }, isOffered: false },
  { orderType: "DINE_IN" as const, whitelist: { restaurants: ["112"] }, isOffered: false },
  { orderType: "DINE_IN" as const, whitelist: {}, isOffered: false },
])("for $orderType with $whitelist the quiz is offered: $isOffered", async (row) => {
  const flags = { "recommendations-engine-restaurant-whitelist": row.whitelist };
  const { stores } = await openTestApp({ flags });
  // Has to come before the render, as the result is read once afterwards.
  stores.OrderingContextStore.updateSettings({ orderType: row.orderType, restaurantId: "274" });
  const { result } = await renderHook(useShouldEnableRecommendationEngine, {
    wrapper: ({ children }) => <RootStoreProvider value={stores}>{children}</RootStoreProvider>,
  });
  expect(result.current).toBe(row.isOffered);
});
