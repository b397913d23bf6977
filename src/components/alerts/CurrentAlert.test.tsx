/*
 * Checks which alert is shown and where its button leads. The first test draws the component alone
 * over the test stores; the second goes through the app's screens, where a payment error competes
 * with the alert.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { RootStoreProvider } from "@/stores/RootStoreContext";
import { openTestApp } from "../../../testing/openTestApp";
import { openTestScreens } from "../../../testing/openTestScreens";
import { arriveAt, goTo } from "../../../testing/steps";
import { CurrentAlert } from "./CurrentAlert";

test("the newest alert shows first, and its button leads to the one before", async () => {
  const { stores } = await openTestApp();
  await render(
    <RootStoreProvider value={stores}>
      <CurrentAlert />
    </RootStoreProvider>,
  );
  // Both are added before anything is checked, so the later one has to cover the earlier.
  await act(() => {
    stores.AlertsStore.add({ title: "Sold out", body: "No chips today" });
    stores.AlertsStore.add({ title: "Your order has been updated", body: "", dismissText: "Okay" });
  });
  expect(screen.queryByText("Sold out")).toBeNull();

  const button = screen.getByRole("button", { name: "OKAY" });
  await fireEvent.press(button);
  // Another button doesn't take the second tap of a double tap.
  expect(screen.getByRole("button", { name: "OK" })).not.toBe(button);
  expect(screen.getByText("No chips today")).toBeTruthy();
  // The first alert gave no `dismissText`, so its button reads "OK".
  await fireEvent.press(screen.getByText("OK"));
  expect(screen.queryByRole("alert")).toBeNull();
});

test("a notice that returns to the menu does so from a sheet, once the guest has read how their payment went", async () => {
  const { stores } = await openTestScreens({ member: "mia@example.com" });
  const { AlertsStore, OrderingContextStore, OrderStore } = stores;
  await act(() => OrderingContextStore.updateSettings({ orderType: "PICK_UP", restaurantId: "274" }));
  await goTo("CartSheet");
  await act(() => {
    OrderStore.handlePaymentError({ message: "Your card was declined." });
    AlertsStore.add({ title: "Sold Out", body: "", dismissText: "Return to menu" });
  });
  // The alert is already in the store, but it isn't drawn while the payment error still has to be
  // read.
  expect(screen.queryByText("RETURN TO MENU")).toBeNull();

  await act(() => OrderStore.dismissPaymentError());
  await fireEvent.press(screen.getByText("RETURN TO MENU"));
  await arriveAt("Menu");
  // The button takes the alert away as well as opening the menu, so it doesn't come up again
  // there.
  expect(AlertsStore.current).toBeNull();
});
