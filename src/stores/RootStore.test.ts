import { getSnapshot } from "mobx-state-tree";
import { openTestApp } from "../../testing/openTestApp";
import { openTestOrder } from "../../testing/openTestOrder";

test("signing out empties the stores that keep a member's data and leaves the others", async () => {
  const { stores } = await openTestApp();
  stores.AlertsStore.add({ title: "Sold out", body: "No more corn" });
  stores.UIStore.setNavbarDark();

  stores.clearSessionData();
  expect(stores.UIStore.navbarTheme).toBe("light");
  expect(stores.AlertsStore.current?.title).toBe("Sold out");
});

test("a saved session comes back with its lines, their prices and the chosen card", async () => {
  const { addLine, stores: saved } = await openTestOrder({ member: "mia@example.com", restaurantId: "112" });
  addLine("1000401", { quantity: 2 });
  await saved.PaymentStore.loadPaymentMethods({ restaurantId: "112" });
  saved.CartStore.payment.setPaymentMethod(saved.PaymentStore.storedPaymentMethods[1]);
  const { cents } = saved.OrderStore.payableTotal;
  const session = {
    cart: getSnapshot(saved.CartStore),
    delivery: getSnapshot(saved.DeliveryStore),
    featureFlags: getSnapshot(saved.FeatureFlagStore),
    menu: saved.MenuStore.menu?.snapshot,
    orderingContext: getSnapshot(saved.OrderingContextStore),
    payment: getSnapshot(saved.PaymentStore),
  };

  const { stores } = await openTestApp();
  stores.restorePreviousSession(session);
  expect(stores.CartStore).toMatchObject({ itemCount: 2, isInSyncWithMenu: true, totalPrices: { cents } });
  expect(stores.CartStore.payment.paymentMethodId).toBe("card-3336");
});
