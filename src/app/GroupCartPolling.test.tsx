/*
 * Counts how often the host's device asks the server for the guests' carts while a fake clock
 * moves. The group is created after the component is drawn, so its reaction has to start the
 * polling; goTo calls the handler directly, in place of a route change.
 */
import { render } from "@testing-library/react-native";
import { when } from "mobx";
import { GROUP_CARTS_POLLING_INTERVAL } from "@/constants";
import type { NavigationHandle } from "@/navigation/navigationService";
import { RootStoreProvider } from "@/stores/RootStoreContext";
import { openTestApp } from "../../testing/openTestApp";
import { GroupCartPolling, handleGroupCartPolling } from "./GroupCartPolling";

/** This device opens a group while it shows the screen. */
async function openGroup(screen: string) {
  const { server, stores } = await openTestApp();
  stores.OrderingContextStore.updateSettings({
    orderType: "DINE_IN",
    restaurantId: "112",
    tableNumber: "12",
  });
  jest.useFakeTimers({ doNotFake: ["nextTick", "queueMicrotask", "setImmediate", "setTimeout"] });
  const navigator = { getCurrentRoute: () => ({ key: "1", name: screen }) } as NavigationHandle;
  await render(
    <RootStoreProvider value={stores}>
      <GroupCartPolling navigatorRef={{ current: navigator }} />
    </RootStoreProvider>,
  );
  await stores.GroupOrderStore.createGroup({ name: "Family" });
  return {
    goTo: (routeName: string) => handleGroupCartPolling({ Store: stores, routeName }),
    /** How often the device has asked for the guests' carts by then. */
    async looksAfter(ms: number) {
      jest.advanceTimersByTime(ms);
      // Lets a look that has just begun finish before the requests are counted.
      await when(() => !stores.GroupOrderStore.loading);
      return server.received("groupCarts").length;
    },
  };
}

afterEach(() => jest.useRealTimers());

test.each([
  { screen: "Home", looks: 1 },
  { screen: "Payments", looks: 0 },
])(
  "a group opened at $screen: $looks look at the guests' carts within 15 seconds",
  async ({ screen, looks }) => {
    const { looksAfter } = await openGroup(screen);
    expect(await looksAfter(GROUP_CARTS_POLLING_INTERVAL)).toBe(looks);
  },
);

test("each change of the screen starts the wait anew, and the payment ends it", async () => {
  const { goTo, looksAfter } = await openGroup("Home");
  // With an interval of 15,000 ms, 14,999 pass without a look, the new route starts again from
  // zero, another 14,999 pass, and one more brings the first look.
  expect(await looksAfter(GROUP_CARTS_POLLING_INTERVAL - 1)).toBe(0);
  goTo("Menu");
  expect(await looksAfter(GROUP_CARTS_POLLING_INTERVAL - 1)).toBe(0);
  expect(await looksAfter(1)).toBe(1);
  goTo("AddGiftCard");
  // The count runs over the whole test: still 1 means that no look was added.
  expect(await looksAfter(60_000)).toBe(1);
});
