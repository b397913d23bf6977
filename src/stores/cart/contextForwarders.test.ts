/*
 * Sets and reads order settings through the cart, then checks that the values reached the ordering
 * context and that the log names each use in the order it was made.
 */
import { openTestApp } from "../../../testing/openTestApp";
import { watchLog } from "../../services/logger";

test("older callers still set and read the order's settings through the cart, and each use is logged", async () => {
  const { CartStore, OrderingContextStore } = (await openTestApp()).stores;
  const uses: unknown[] = [];
  const stop = watchLog(({ data, message }) => {
    if (message === "Deprecated: use context store directly") uses.push(data);
  });

  CartStore.orderType = "DINE_IN";
  CartStore.restaurant = "274";
  CartStore.tableNumber = "7";
  // Read from the context itself, so this check adds no entry to the uses.
  expect(OrderingContextStore).toMatchObject({ orderType: "DINE_IN", restaurantId: "274" });
  expect([CartStore.restaurantId, CartStore.tableNumber]).toEqual(["274", "7"]);
  // Ends the watching before the list is compared.
  stop();
  expect(uses).toEqual([
    "set orderType",
    "set restaurant",
    "set tableNumber",
    "get restaurantId",
    "get tableNumber",
  ]);
});
