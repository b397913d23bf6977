/*
 * Renders the hook in an observer on a test order, moves the pick-up time and counts the distinct
 * lists that came back.
 */
import { act, render } from "@testing-library/react-native";
import { observer } from "mobx-react-lite";
import { RootStoreProvider } from "@/stores/RootStoreContext";
import { openTestOrder } from "../../../testing/openTestOrder";
import { type ListedCategory, useMenuCategories } from "./useMenuCategories";

const ARDELCAS = {
  enabled: true,
  options: [
    { plu: "1001314", label: "Ardelca", isDefault: true },
    { plu: "1001316", label: "Double Ardelca", isDefault: false },
  ],
};

test("another pick-up time lists the menu anew only where it sells something else", async () => {
  const { stores, changeSettings } = await openTestOrder({ flags: { "menu-item-groups": [ARDELCAS] } });
  // A set tells arrays apart by identity, so a render that gets the same list again adds nothing.
  const lists = new Set<readonly ListedCategory[]>();
  const Menu = observer(function Menu() {
    lists.add(useMenuCategories());
    return null;
  });
  await render(
    <RootStoreProvider value={stores}>
      <Menu />
    </RootStoreProvider>,
  );
  const orderAt = (time: string) =>
    act(() => changeSettings({ orderType: "PICK_UP", restaurantId: "274", schedule: "SCHEDULED", time }));

  await orderAt("2026-03-11T13:00:00+11:00");
  await orderAt("2026-03-11T14:00:00+11:00");
  // The one list is that of the first render, so neither time may bring a new array, not even one
  // with equal content.
  expect(lists.size).toBe(1);
  await orderAt("2026-03-12T08:00:00+11:00");
  expect(lists.size).toBe(2);
});
