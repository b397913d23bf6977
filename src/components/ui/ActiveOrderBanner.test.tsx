/*
 * Runs the real banner against the app's stores and a test server. `showBanner` draws it with no
 * orders yet, then loads them, so each case also proves that the banner follows a later change in
 * the store. The cases cover where a press leads, which events it tracks, and when nothing is
 * drawn.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { analytics } from "@/services/analytics";
import { RootStoreProvider } from "@/stores/RootStoreContext";
import { anActiveOrderRecord } from "../../../testing/builders/history";
import { openTestApp } from "../../../testing/openTestApp";
import { ActiveOrderBanner } from "./ActiveOrderBanner";

// Puts `analytics.track` back, so that calls recorded in one case don't count in the next.
afterEach(() => jest.restoreAllMocks());

/** The orders arrive after the banner is drawn. */
async function showBanner({ urls, isFlagOn = true }: { urls: (string | null)[]; isFlagOn?: boolean }) {
  const flags = { "show-delivery-tracking": isFlagOn };
  const { server, stores } = await openTestApp({ member: "mia@example.com", flags });
  const navigate = jest.fn();
  await render(
    <RootStoreProvider value={stores}>
      <ActiveOrderBanner navigation={{ navigate }} />
    </RootStoreProvider>,
  );
  const activeOrders = urls.map((deliveryTrackingUrl, index) =>
    anActiveOrderRecord({ id: `order-${index}`, deliveryTrackingUrl }),
  );
  // The answer has to be queued before `loadOrders` asks for it.
  server.answerNext("activeOrders", { data: { activeOrders, orders: [] } });
  await act(() => stores.PastOrdersStore.loadOrders());
  // Without this check, the "no banner" cases would also pass if the orders had never arrived.
  expect(stores.PastOrdersStore.activeOrders).toHaveLength(urls.length);
  return navigate;
}

// Null and empty URLs don't count: the first case has three orders but one usable URL, so it gets
// the wording for a single order and opens that URL. The second has two usable out of three, and
// leads to the list without an event.
test.each([
  {
    urls: [null, "https://track.example/2", ""],
    name: "Order in progress. Track order",
    route: ["WebviewModal", { url: "https://track.example/2", headerLogo: "uberLogo" }],
    events: [["Order Delivery Tracking Opened"]],
  },
  {
    urls: ["https://track.example/1", null, "https://track.example/3"],
    name: "2 orders in progress. View orders",
    route: ["PastOrdersTab"],
    events: [],
  },
])("$name leads to $route.0", async ({ urls, name, route, events }) => {
  const navigate = await showBanner({ urls });
  // Spied on only after the banner is up, so that just the events of the press are compared.
  const track = jest.spyOn(analytics, "track");
  await fireEvent.press(screen.getByRole("button", { name }));
  expect(navigate.mock.calls).toEqual([route]);
  expect(track.mock.calls).toEqual(events);
});

// The first case has an order but no URL, the second a URL but the flag off; either is enough to
// hide the banner.
test.each([{ urls: [null] }, { urls: ["https://track.example/1"], isFlagOn: false }])(
  "no banner for %j",
  async (given) => {
    await showBanner(given);
    expect(screen.toJSON()).toBeNull();
  },
);
