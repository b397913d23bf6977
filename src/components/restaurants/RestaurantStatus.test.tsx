import { fireEvent, screen } from "@testing-library/react-native";
import { aRestaurant, aRestaurantRecord, openingHours } from "../../../testing/builders/restaurants";
import { openTestApp } from "../../../testing/openTestApp";
import { drawWithStores } from "../../../testing/openTestScreens";
import { RestaurantStatus } from "./RestaurantStatus";

const open = { openingHours: openingHours("06:00", "06:00") };
const closed = { openingHours: openingHours("Closed", "Closed") };
const allOff = {
  orderingEnabled: false,
  pickUpEnabled: false,
  deliveryEnabled: false,
  tableOrderingEnabled: false,
};

test.each([
  { record: { ...open, deliveryEnabled: null }, ticked: ["Pick up", "Dine in"] },
  { record: { ...open, orderingEnabled: false }, ticked: ["Dine in"] },
  { record: { ...open, ...allOff, id: "280" }, ticked: ["Pick up", "Delivery", "Dine in"] },
  { record: { ...closed, id: "280" }, ticked: [] },
])("case %#: $ticked can be had", async ({ record, ticked }) => {
  const { stores } = await openTestApp();
  await drawWithStores(stores, <RestaurantStatus restaurant={aRestaurant(record)} type="callout" />);

  const labels = screen.queryAllByLabelText(/ available$/).map(({ props }) => props.accessibilityLabel);
  expect(labels).toEqual(ticked.map((service) => `${service} available`));
});

test("a closed restaurant leads to the three nearest others", async () => {
  const { stores } = await openTestApp();
  for (const step of [4, 0, 2, 1, 3]) {
    stores.RestaurantStore.addRestaurant(
      aRestaurantRecord({ ...closed, id: `${step}`, latitude: -37 - step / 10 }),
    );
  }
  const navigate = jest.fn();
  const restaurant = stores.RestaurantStore.getRestaurantById("0")!;
  await drawWithStores(
    stores,
    <RestaurantStatus navigation={{ navigate }} restaurant={restaurant} showClosestRestaurant />,
  );

  await fireEvent.press(screen.getByText("View Closest Restaurants"));
  expect(navigate.mock.lastCall).toMatchObject([
    "ClosestRestaurants",
    { latitude: -37, closestRestaurants: [{ id: "1" }, { id: "2" }, { id: "3" }] },
  ]);
});
