import { NavigationContainer } from "@react-navigation/native";
import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { Text } from "@/components/ui/Text";
import { createStack } from "@/navigation/navigators/createStack";
import type { RootStore } from "@/stores/RootStore";
import type { Answer } from "../../../backend/steering";
import { anOrderedItem, aPastOrderRecord } from "../../../testing/builders/history";
import { openTestApp } from "../../../testing/openTestApp";
import { drawWithStores } from "../../../testing/openTestScreens";
import { OrderAgain } from "./OrderAgain";

const Cart = () => <Text>The cart</Text>;
const Screens = createStack({ Home: () => OrderAgain, CartSheet: () => Cart });

/** The home tab of somebody who has ordered this. */
async function openHome(orders: object[]) {
  const { server, stores } = await openTestApp({ member: "mia@example.com" });
  server.answerNext("getOrders", { data: { activeOrders: [], orders } });
  await Promise.all([stores.MenuStore.initializeMenu(), stores.PastOrdersStore.loadOrders()]);
  await drawWithStores(
    stores,
    <NavigationContainer>
      <Screens />
    </NavigationContainer>,
  );
  return { server, stores };
}

test("the first five orders that can be had get a tile, and a double tap adds one once", async () => {
  const gone = aPastOrderRecord({ orderItems: [anOrderedItem({ productId: "9", productName: "Old Pie" })] });
  const others = [2, 3, 4, 5, 6, 7].map((quantity) =>
    aPastOrderRecord({ id: `of-${quantity}`, orderItems: [anOrderedItem({ quantity })] }),
  );
  const { stores } = await openHome([gone, ...others]);
  expect(screen.getAllByRole("button")).toHaveLength(5);

  const tile = screen.getByText("+ 1 more");
  await fireEvent.press(tile);
  await fireEvent.press(tile);
  expect(screen.getByText("The cart")).toBeTruthy();
  expect(stores.CartStore.itemCount).toBe(2);
});

describe("while the menu has yet to tell the options of a dish", () => {
  const withChips = anOrderedItem({
    choices: [{ uuid: "1", plu: "1000701", name: "Chips", price: 4.95, quantity: 1, isRefundable: true }],
  });
  const wings = anOrderedItem({ productId: "1000205", productName: "10 Wings" });
  const tile = (name: string) => screen.getByRole("button", { name: new RegExp(name) });

  async function pressTooEarly(answer?: Answer) {
    const { server, stores } = await openHome([
      aPastOrderRecord({ orderItems: [withChips] }),
      aPastOrderRecord({ id: "wings", orderItems: [wings] }),
    ]);
    const { categories, id } = stores.MenuStore.menu!.snapshot;
    const withoutOptions = categories.map((category) => ({
      ...category,
      products: category.products?.map((product) =>
        product.id.endsWith("1000402") ? { ...product, isDetailedProduct: false, choices: [] } : product,
      ),
    }));
    await act(() => stores.MenuStore.restoreMenuFromSnapshot({ id, categories: withoutOptions }));
    const options = server.holdNext("getProduct", answer);
    await fireEvent.press(tile("Burger"));
    await options.asked;
    expect(tile("Burger")).toBeBusy();
    expect(stores.CartStore.itemCount).toBe(0);
    return { options, stores };
  }

  test("a press waits, and brings the picks along", async () => {
    const { options, stores } = await pressTooEarly();
    options.release();
    expect(await screen.findByText("The cart")).toBeOnTheScreen();
    expect(stores.CartStore.orderItems[0]?.options).toMatchObject([{ plu: "1000701" }]);
    expect(stores.AlertsStore.current).toBeNull();
  });

  test("a press adds nothing if they don't come, and says so", async () => {
    const { options, stores } = await pressTooEarly({ errors: [{ message: "Down" }] });
    options.release();
    expect(await screen.findByText("We couldn't load your order")).toBeOnTheScreen();
    expect(tile("Burger")).not.toBeBusy();
    expect(stores.CartStore.itemCount).toBe(0);
  });

  test.each([
    { event: "has opened the cart for another", leave: () => fireEvent.press(tile("Wings")), count: 1 },
    { event: "has signed out", leave: (stores: RootStore) => stores.clearSessionData(), count: 0 },
  ])("a press adds nothing once the guest $event", async ({ leave, count }) => {
    const { options, stores } = await pressTooEarly();
    const [order] = stores.PastOrdersStore.orders;
    await act(() => leave(stores));
    options.release();
    await waitFor(() => expect(order?.lacksOptions).toBe(false));
    expect(stores.CartStore.itemCount).toBe(count);
  });
});
