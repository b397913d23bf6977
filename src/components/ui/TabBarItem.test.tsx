import { render, screen } from "@testing-library/react-native";
import { TabBarItem } from "./TabBarItem";

test.each([
  { badge: 0, reads: "Orders" },
  { badge: 99, reads: "99Orders" },
  { badge: 100, reads: "99+Orders" },
])("a tab with a count of $badge reads $reads", async ({ badge, reads }) => {
  await render(<TabBarItem badge={badge} icon="tabOrders" label="Orders" testID="tab" />);
  expect(screen.getByTestId("tab")).toHaveTextContent(reads);
});
