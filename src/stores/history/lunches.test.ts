import { when } from "mobx";
import { getSnapshot } from "mobx-state-tree";
import { moveOrdersOn } from "../../../backend/world/orders/progress";
import { openTestCheckout } from "../../../testing/openTestCheckout";
import { forgetVisit } from "../ordering/forgetVisit";

const inSouthbank = { latitude: -37.8236, longitude: 144.9658 };
const inCarlton = { latitude: -37.8001, longitude: 144.9671 };
const southbank = "274";
const carlton = "112";

const forOne = "Bacon + Cheese Burger + 1 more";
const forTwo = "Bacon + Cheese Burger + 3 more";

/** Mia's phone, on which the app stays open for two weeks. She orders by the first tile of "Order again". */
async function openPhone(now: string) {
  const { changeSettings, CartStore, mia, OrderStore, server, stores, submit } = await openTestCheckout({
    now,
  });
  const { AlertsStore, LocationStore, OrderingContextStore, PastOrdersStore } = stores;
  const card = getSnapshot(CartStore.payment).creditCard!;
  CartStore.clear();
  OrderStore.startNextOrder();

  return {
    ...{ AlertsStore, CartStore },

    /** She comes back to the app, picks a restaurant, and only then the phone finds out where it is. */
    async comeBack(at: string, restaurantId: string, position: typeof inCarlton): Promise<void> {
      const awayMs = Date.parse(at) - Date.now();
      jest.setSystemTime(Date.parse(at));
      moveOrdersOn(server.world, new Date(), server.tracking);
      forgetVisit(stores, awayMs);
      await PastOrdersStore.loadOrders();
      await changeSettings({ orderType: "PICK_UP", restaurantId });
      LocationStore.setCurrentLocation(position);
    },

    /** Presses the tile, and tells what stood on the screen before. */
    orderAgain(): string {
      const [tile] = PastOrdersStore.reorderCandidates;
      const place = OrderingContextStore.restaurant?.formattedName;
      const promise = `${place}: ${tile?.showcaseProduct?.name} + ${tile!.itemCount - 1} more`;
      tile?.addOrderItemsToCart();
      return promise;
    },

    /** Tells what the kitchen got, and the card was charged. */
    async pay() {
      await CartStore.validateOrder();
      CartStore.payWithNewCard(card, { shouldStore: false });
      await when(() => !CartStore.loading);
      expect(await submit()).toEqual({ submitted: true });
      OrderStore.finishOrder();
      await when(() => !PastOrdersStore.loading);
      OrderStore.startNextOrder();
      const { orderItems, orderTotal, restaurantId } = mia.orders[0]!;
      const dishes = orderItems.map(({ name, quantity }) => `${quantity} ${name}`);
      return { restaurantId, orderTotal, dishes: dishes.join(", ") };
    },
  };
}

test("two weeks of lunches cost what the tile promised, and come from the restaurant on top", async () => {
  const { AlertsStore, CartStore, comeBack, orderAgain, pay } = await openPhone("2026-03-16T11:30:00+11:00");
  const single = { orderTotal: 20.4, dishes: "1 Bacon + Cheese Burger, 1 Corn Cob" };
  const double = { orderTotal: 40.8, dishes: "2 Bacon + Cheese Burger, 2 Corn Cob" };

  for (const day of ["16", "17", "18"]) {
    await comeBack(`2026-03-${day}T12:15:00+11:00`, southbank, inSouthbank);
    expect(orderAgain()).toBe(`Southbank: ${forOne}`);
    expect(await pay()).toEqual({ restaurantId: southbank, ...single });
  }

  // On Thursday she eats with a friend, and a tart is on the house.
  await comeBack("2026-03-19T12:15:00+11:00", southbank, inSouthbank);
  expect(orderAgain()).toBe(`Southbank: ${forOne}`);
  for (const line of CartStore.orderItems) CartStore.incrementOrderItem(line);
  await when(() => CartStore.surpriseAndDelightIsEligible);
  CartStore.setSelectedGiftPlu("1000901");
  expect(await pay()).toEqual({
    restaurantId: southbank,
    orderTotal: 40.8,
    dishes: `${double.dishes}, 1 Custard Tart`,
  });

  // On her way home she wants it all once more from the restaurant there, while the phone is still in town.
  await comeBack("2026-03-19T18:30:00+11:00", carlton, inSouthbank);
  expect(orderAgain()).toBe(`Carlton: ${forTwo}`);
  expect(await pay()).toEqual({ restaurantId: carlton, ...double });

  // Friday's lunch stays unpaid, and is still in the cart on Monday.
  await comeBack("2026-03-20T12:15:00+11:00", southbank, inCarlton);
  orderAgain();
  const unpaid = [...CartStore.orderItems];
  expect(AlertsStore.alerts).toHaveLength(0);
  await comeBack("2026-03-23T12:15:00+11:00", southbank, inSouthbank);
  expect(orderAgain()).toBe(`Southbank: ${forTwo}`);
  expect(AlertsStore.current?.body).toMatch(
    /already in your cart.*2 × Bacon \+ Cheese Burger\r\n2 × Corn Cob$/s,
  );
  for (const line of unpaid) CartStore.removeOrderItem(line);
  expect(await pay()).toEqual({ restaurantId: southbank, ...double });

  for (const day of ["24", "25", "26", "27"]) {
    await comeBack(`2026-03-${day}T12:15:00+11:00`, southbank, inCarlton);
    expect(orderAgain()).toBe(`Southbank: ${forTwo}`);
    expect(await pay()).toEqual({ restaurantId: southbank, ...double });
  }
});
