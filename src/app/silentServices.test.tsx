/*
 * Walks through sign-in, ordering and the list of past orders while the platform's services leave
 * their promises open for ever. It shows that no step on this way waits for one of them without a
 * way out. The services are wrapped first, then the app is opened on the test server, which does
 * answer.
 */
import { act, render, screen, waitFor } from "@testing-library/react-native";
import { googleAnalytics, mParticle } from "@/platform/analytics";
import { assets } from "@/platform/assets";
import { bootSplash } from "@/platform/bootSplash";
import { braze } from "@/platform/braze";
import { crashReporter } from "@/platform/crashReports";
import { flagLibrary } from "@/platform/flags";
import { deviceLocation } from "@/platform/location";
import { network } from "@/platform/network";
import { AdyenGooglePay } from "@/platform/payments";
import { pushMessaging } from "@/platform/push";
import { deviceStorage } from "@/platform/storage";
import { updates } from "@/platform/updates";
import { openTestApp } from "../../testing/openTestApp";
import { arriveAt, choose, fillIn, goTo, press } from "../../testing/steps";
import { App } from "./App";

// The factories call require because Jest lifts these mocks above the imports, where no imported
// name can be used yet.
jest.mock(
  "react-native-safe-area-context",
  () => require("react-native-safe-area-context/jest/mock").default,
);
// These two run in their web form, and it is this form that gets silenced below.
jest.mock("@/platform/bootSplash", () => require("@/platform/bootSplash/index.web"));
jest.mock("@/platform/updates", () => require("@/platform/updates/index.web"));

const services: object[] = [
  ...[AdyenGooglePay, assets, bootSplash, braze, crashReporter, deviceLocation, deviceStorage, flagLibrary],
  ...[googleAnalytics, mParticle, network, pushMessaging, updates],
];

/** From now on the service does what it is asked to, but never says so. */
function silence(service: object): void {
  // The wrappers are written onto the shared object itself, so modules that have already imported
  // it meet them too. Nothing puts the old calls back; Jest gives each test file its own modules.
  for (const [name, call] of Object.entries(service)) {
    // Plain values stay as they are, and so do hooks, which are called while drawing.
    if (typeof call !== "function" || name.startsWith("use")) continue;
    Object.assign(service, {
      [name](...given: unknown[]) {
        const answer = call.apply(service, given);
        // The work is still done, but the caller gets a promise that never settles. The real one
        // has its failure caught, so that it doesn't surface as an unhandled rejection. An answer
        // that isn't a promise passes through.
        return answer instanceof Promise ? new Promise(() => answer.catch(() => {})) : answer;
      },
    });
  }
}

test("a member signs in, orders and finds the order, though no outside service ever answers", async () => {
  // Has to come before the app opens, or calls made during the start would still be answered.
  for (const service of services) silence(service);
  const { server, stores } = await openTestApp();
  // The backend lists a new order only a minute after it was placed, which leaves the app a time
  // in which it must remember the order by itself.
  server.world.listsOrdersAfterMs = 60_000;
  await render(<App startedAt={Date.now()} Store={stores} />);

  await press("Sign in or create an account");
  await press("Sign in");
  await fillIn({ Email: "mia@example.com", Password: "Mia-eats-1" });
  await press("Sign in");
  await press("Maybe later");

  await act(() => stores.OrderingContextStore.updateSettings({ orderType: "PICK_UP", restaurantId: "274" }));
  await press("Menu", "tab");
  // Looked up anew at each call, since the product is undefined until the menu for this restaurant
  // has come.
  const findChips = () => stores.MenuStore.getProductByPartialId("1000701")!;
  await waitFor(() => expect(findChips()).toBeDefined());
  await act(() => stores.ProductDetailsState.viewProduct({ product: findChips() }));
  await goTo("ProductDetailSheet");
  await press(/^Add to order/);
  await arriveAt("Menu");
  await press(/View Order/);
  await press("Continue to checkout");
  await press("Checkout");
  await choose(/Ending 1111/);
  await press("Confirm");
  await screen.findByText(/^Get excited/);

  const { PastOrdersStore } = stores;
  // Once loading has ended, the list is there without the new order, so the store must still be
  // waiting for it.
  await waitFor(() => expect(PastOrdersStore.loading).toBe(false));
  expect(PastOrdersStore.awaitedOrder).toBeDefined();
  // Passes the minute of delay. The next list has the order in it, and the store stops waiting.
  jest.setSystemTime(Date.now() + 60_000);
  await PastOrdersStore.loadOrders();
  expect(PastOrdersStore.awaitedOrder).toBeUndefined();
});
