import { openTestApp } from "../../../testing/openTestApp";
import type { OrderSettings, SettingErrors } from "./validateSettings";

const INVALID_TABLE = { tableNumber: "Please enter a valid table number" };
const NO_TABLE = { tableNumber: "Please enter your table number to continue" };
const NO_RESTAURANT = { restaurant: "Please select a restaurant to continue" };
const NOT_ONLINE = { restaurant: "Sorry we’re not currently taking online orders." };
const NO_PICK_UP = { restaurant: "Sorry we’re not currently taking orders for Pick up." };
const NO_CATERING = {
  restaurant: "Sorry, this restaurant does not offer catering. Please select another restaurant.",
};

let order: Awaited<ReturnType<typeof openTestApp>>["stores"]["OrderingContextStore"];

beforeAll(async () => {
  const { stores } = await openTestApp({ now: "2024-03-05T12:00+11:00" });
  await stores.RestaurantStore.loadRestaurants();
  order = stores.OrderingContextStore;
});

type Case = { what: string; settings: OrderSettings; whileEditing?: SettingErrors; onSave?: SettingErrors };

test.each<Case>([
  {
    what: "nothing chosen yet",
    settings: {},
    onSave: { orderType: "Please select an order type to continue", ...NO_RESTAURANT },
  },
  {
    what: "a pick-up after a table",
    settings: { orderType: "PICK_UP", restaurantId: "112", tableNumber: "0" },
  },
  { what: "a pick-up anywhere", settings: { orderType: "PICK_UP" }, onSave: NO_RESTAURANT },
  {
    what: "a pick-up where there is none",
    settings: { orderType: "PICK_UP", restaurantId: "214" },
    whileEditing: NO_PICK_UP,
    onSave: NO_PICK_UP,
  },
  {
    what: "an impossible table",
    settings: { orderType: "DINE_IN", restaurantId: "112", tableNumber: "07" },
    whileEditing: INVALID_TABLE,
    onSave: INVALID_TABLE,
  },
  { what: "a table", settings: { orderType: "DINE_IN", restaurantId: "112", tableNumber: " 7 " } },
  { what: "dine-in at no table", settings: { orderType: "DINE_IN", restaurantId: "112" }, onSave: NO_TABLE },
  {
    what: "a blank table number",
    settings: { orderType: "DINE_IN", restaurantId: "112", tableNumber: " " },
    whileEditing: INVALID_TABLE,
    onSave: NO_TABLE,
  },
  {
    what: "a delivery to nowhere",
    settings: { orderType: "DELIVERY" },
    onSave: { deliveryAddress: "Please set your delivery address to continue" },
  },
  { what: "catering", settings: { orderType: "CATERING", restaurantId: "112" } },
  { what: "catering from anywhere", settings: { orderType: "CATERING" }, onSave: NO_CATERING },
  {
    what: "catering where nothing is sold online",
    settings: { orderType: "CATERING", restaurantId: "259" },
    whileEditing: NOT_ONLINE,
    onSave: NO_CATERING,
  },
])("$what", ({ settings, whileEditing = {}, onSave = {} }) => {
  expect(order.validateSettings(settings)).toStrictEqual(whileEditing);
  expect(order.validateSettings(settings, true)).toStrictEqual(onSave);
});
