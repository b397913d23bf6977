import { NavigationContainer } from "@react-navigation/native";
import { fireEvent, screen } from "@testing-library/react-native";
import { Text } from "@/components/ui/Text";
import { createStack } from "@/navigation/navigators/createStack";
import { anOrderedItem, aPastOrderRecord } from "../../../testing/builders/history";
import { openTestApp } from "../../../testing/openTestApp";
import { drawWithStores } from "../../../testing/openTestScreens";
import { OrderAgain } from "./OrderAgain";

const Cart = () => <Text>The cart</Text>;
const Screens = createStack({ Home: () => OrderAgain, CartSheet: () => Cart });

test("the first five orders that can be had get a tile, and a double tap adds one once", async () => {
  const { server, stores } = await openTestApp({ member: "mia@example.com" });
  const gone = aPastOrderRecord({ orderItems: [anOrderedItem({ productId: "9", productName: "Old Pie" })] });
  const others = [2, 3, 4, 5, 6, 7].map((quantity) =>
    aPastOrderRecord({ id: `of-${quantity}`, orderItems: [anOrderedItem({ quantity })] }),
  );
  server.answerNext("getOrders", { data: { activeOrders: [], orders: [gone, ...others] } });
  await Promise.all([stores.MenuStore.initializeMenu(), stores.PastOrdersStore.loadOrders()]);
  await drawWithStores(
    stores,
    <NavigationContainer>
      <Screens />
    </NavigationContainer>,
  );
  expect(screen.getAllByRole("button")).toHaveLength(5);

  const tile = screen.getByText("+ 1 more");
  await fireEvent.press(tile);
  await fireEvent.press(tile);
  expect(screen.getByText("The cart")).toBeTruthy();
  expect(stores.CartStore.itemCount).toBe(2);
});
