import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { RootStoreProvider } from "@/stores/RootStoreContext";
import { openTestApp } from "../../../testing/openTestApp";
import { CurrentAlert } from "./CurrentAlert";

test("the newest alert shows first, and its button leads to the one before", async () => {
  const { stores } = await openTestApp();
  await render(
    <RootStoreProvider value={stores}>
      <CurrentAlert />
    </RootStoreProvider>,
  );
  await act(() => {
    stores.AlertsStore.add({ title: "Sold out", body: "No chips today" });
    stores.AlertsStore.add({ title: "Your order has been updated", body: "", dismissText: "Return to menu" });
  });
  expect(screen.queryByText("Sold out")).toBeNull();

  await fireEvent.press(screen.getByText("RETURN TO MENU"));
  expect(screen.getByText("No chips today")).toBeTruthy();
  await fireEvent.press(screen.getByText("OK"));
  expect(screen.queryByRole("alert")).toBeNull();
});
