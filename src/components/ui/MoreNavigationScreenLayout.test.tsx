/*
 * Renders the page inside fixed safe area insets, first with content and then loading, to check
 * the merged padding and the swap for the spinner.
 */
import { render, screen } from "@testing-library/react-native";
import { SafeAreaInsetsContext } from "react-native-safe-area-context";
import { MoreNavigationScreenLayout } from "./MoreNavigationScreenLayout";
import { Text } from "./Text";

test("a page's own insets leave the room at the foot, and loading takes the content's place", async () => {
  const page = (loading: boolean) => (
    <SafeAreaInsetsContext value={{ top: 24, right: 0, bottom: 34, left: 0 }}>
      <MoreNavigationScreenLayout
        contentContainerStyle={{ paddingHorizontal: 0, paddingTop: 8 }}
        loading={loading}
        scrollable={false}
        title="Orders"
      >
        <Text>Order 12</Text>
      </MoreNavigationScreenLayout>
    </SafeAreaInsetsContext>
  );
  await render(page(false));
  // The bottom padding isn't overridden, so it stays at the inset plus the fixed room: 34 + 100 =
  // 134. The other two come from the page's own style.
  expect(screen.getByText("Order 12").parent).toHaveStyle({
    paddingHorizontal: 0,
    paddingTop: 8,
    paddingBottom: 134,
  });

  await screen.rerender(page(true));
  expect(screen.queryByText("Order 12")).toBeNull();
  expect(screen.getByLabelText("Loading")).toBeTruthy();
});
