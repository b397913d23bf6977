import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { when } from "mobx";
import { navigationService } from "@/navigation/navigationService";
import { analytics } from "@/services/analytics";
import { catchUpWithClock } from "@/time/minuteNow";
import { openTestOrder } from "../../../testing/openTestOrder";
import { drawWithStores, openTestScreens } from "../../../testing/openTestScreens";
import { arriveAt, fillIn, goTo, press } from "../../../testing/steps";

const now = "2026-03-11T12:00:00+11:00";
const SOUTHBANK = "274";
/** Doesn't deliver. */
const GLENELG = "187";
/** Open in the evening, nine and a half hours ahead of UTC. */
const DARWIN = "228";
const LAGER = "1001201";
const MILK = "1001117";

const findButton = (name: string | RegExp) => screen.findByRole("button", { name });
const chooseType = (key: string) => fireEvent.press(screen.getByTestId(`order-setting-order-type-${key}`));
const saveButton = () => screen.getByTestId("order-setting-confirm");
const save = () => fireEvent.press(saveButton());
const openSheet = (onConfirm?: () => void) => goTo("OrderSettingsSheet", { onConfirm });

async function openWithOrder(options?: Parameters<typeof openTestOrder>[0]) {
  const app = await openTestOrder({ now, ...options });
  await app.stores.RestaurantStore.loadRestaurants();
  await drawWithStores(app.stores);
  await openSheet();
  return app;
}

async function search(text: string, suggestion: RegExp): Promise<void> {
  await fillIn({ "Search by location": text });
  await press(suggestion);
}

async function confirmAddress(): Promise<void> {
  await screen.findByText("Delivery from");
  await press("Confirm address");
}

afterEach(() => jest.restoreAllMocks());

test("a guest is told what is missing, and the order changes only with a save that passes, once", async () => {
  const { stores } = await openTestScreens({ now });
  const onConfirm = jest.fn();
  await openSheet(onConfirm);
  await save();
  expect(screen.getByText("Please select an order type to continue")).toBeTruthy();
  expect(saveButton()).toBeDisabled();

  await chooseType("pick-up");
  await save();
  expect(screen.getByText("Please select a restaurant to continue")).toBeTruthy();

  await press("Find a restaurant");
  await search("carl", /^Carlton/);
  await fireEvent.press(await screen.findByTestId("restaurant-112"));
  await fireEvent.press(screen.getByTestId("time-slot-1:30 pm"));
  expect(stores.OrderingContextStore.orderType).toBeUndefined();
  const chosenMenu = { restaurantId: "112", orderType: "PICK_UP" } as const;
  await waitFor(() => expect(stores.MenuStore.hasMenu(chosenMenu)).toBe(true));

  const track = jest.spyOn(analytics, "track");
  const button = saveButton();
  await fireEvent.press(button);
  await fireEvent.press(button);
  expect(stores.OrderingContextStore.fulfilment).toMatchObject({
    type: "PICK_UP",
    restaurantId: "112",
    schedule: "SCHEDULED",
    time: "2026-03-11T02:30:00.000Z",
  });
  expect(track.mock.calls.filter(([event]) => event.startsWith("Order Settings"))).toEqual([
    ["Order Settings Updated", { orderType: "Pick up", restaurant: "CARLTON", schedule: "Scheduled" }],
    ["Order Settings Dismissed"],
  ]);
  expect(onConfirm).toHaveBeenCalledTimes(1);
  expect(navigationService.getCurrentRoute()).toBe("Home");
});

test("a pick-up time goes by the restaurant's clock, wherever the phone is", async () => {
  const { stores } = await openWithOrder({ restaurantId: DARWIN, now: "2026-03-11T18:30:00+09:30" });
  await fireEvent.press(screen.getByTestId("time-slot-7:30 pm"));
  expect(screen.getByTestId("order-setting-when")).toHaveTextContent("7:30 pm");
  await save();
  expect(stores.OrderingContextStore.fulfilment).toMatchObject({ time: "2026-03-11T10:00:00.000Z" });
});

test("yesterday's pick-up time isn't taken for one of today", async () => {
  const { stores } = await openTestScreens({ now });
  const time = "2026-03-10T20:30:00+11:00";
  const yesterday = { orderType: "PICK_UP", restaurantId: SOUTHBANK, schedule: "SCHEDULED", time } as const;
  await act(() => stores.OrderingContextStore.updateSettings(yesterday));
  await openSheet();
  expect(await screen.findByTestId("order-setting-when")).toHaveTextContent("As soon as possible");
  await save();
  expect(stores.OrderingContextStore.fulfilment).toMatchObject({ schedule: "ASAP", time: undefined });
});

test("settings that are left open overnight offer today's times, and no reason of yesterday", async () => {
  const { stores } = await openWithOrder({ restaurantId: "112", now: "2026-03-10T21:50:00+11:00" });
  await chooseType("dine-in");
  await chooseType("pick-up");
  expect(screen.getByText("Sorry we’re no longer taking online orders today.")).toBeTruthy();
  expect(saveButton()).toBeDisabled();

  jest.setSystemTime(new Date(now));
  await act(catchUpWithClock);
  expect(saveButton()).toBeEnabled();
  await fireEvent.press(screen.getByTestId("time-option-scheduled"));
  await fireEvent.press(await screen.findByTestId("time-slot-1:30 pm"));
  expect(screen.getByTestId("order-setting-when")).toHaveTextContent("1:30 pm");

  jest.setSystemTime(new Date("2026-03-11T13:31:00+11:00"));
  await act(catchUpWithClock);
  expect(screen.getByTestId("order-setting-when")).toHaveTextContent("As soon as possible");
  await save();
  expect(stores.OrderingContextStore.fulfilment).toMatchObject({ schedule: "ASAP", time: undefined });
});

test("a table number that no table has can't be saved, and one with an unseen mark is kept without it", async () => {
  const { stores } = await openWithOrder();
  await chooseType("dine-in");
  await save();
  expect(screen.getByText("Please enter your table number to continue")).toBeTruthy();
  await fireEvent.changeText(screen.getByTestId("order-setting-table-number-input"), "05");
  expect(screen.getByText("Please enter a valid table number")).toBeTruthy();
  expect(saveButton()).toBeDisabled();

  await fireEvent.changeText(screen.getByTestId("order-setting-table-number-input"), "\u200E٧ ");
  await save();
  expect(stores.OrderingContextStore.fulfilment).toMatchObject({ restaurantId: SOUTHBANK, tableNumber: "7" });
});

test("delivery waits for an address, whatever the restaurant of the pick-up offers", async () => {
  const { stores } = await openWithOrder({ restaurantId: GLENELG });
  await chooseType("delivery");
  expect(saveButton()).toBeEnabled();
  await save();
  expect(saveButton()).toBeDisabled();

  await press("Set delivery address");
  await search("900 sturt", /Southbank/);
  expect(await screen.findByLabelText("Street Number")).toHaveDisplayValue("900");
  await fillIn({ "Street Number": " " });
  expect(await findButton("Confirm address")).toBeDisabled();
  await fillIn({ "Street Number": "90" });
  await press("Confirm address");
  await confirmAddress();
  await save();

  expect(stores.DeliveryStore.deliveryAddress?.street).toBe("90 Sturt Street");
  expect(stores.OrderingContextStore).toMatchObject({ orderType: "DELIVERY", restaurantId: SOUTHBANK });
});

test.each([
  { typed: undefined, street: "5/12 City Road" },
  { typed: "8", street: "8/12 City Road" },
  { typed: "", street: "12 City Road" },
])("with $typed typed as the unit, a saved address leads to $street", async ({ typed, street }) => {
  const { stores } = await openWithOrder({ member: "mia@example.com" });
  await chooseType("delivery");
  await press(/5\/12 City Road/);
  await press(/^12 City Road/);
  const unit = await screen.findByLabelText("Unit/Flat/Building etc.");
  if (typed !== undefined) await fireEvent.changeText(unit, typed);
  await confirmAddress();

  expect(stores.DeliveryStore.deliveryAddress?.formattedStreet).toBe(street);
  expect(stores.DeliveryStore.trial).toBeUndefined();
});

test.each([
  { typed: "4 nepean", reason: "Address outside delivery area" },
  { typed: "4 ann street", reason: "Outside delivery hours" },
  { typed: "4 cavill", reason: "No drivers available" },
  { typed: "4 lighthouse", reason: "Address missing postcode" },
])("$typed is refused with: $reason, and the old address stays", async ({ typed, reason }) => {
  const { stores } = await openWithOrder({ member: "mia@example.com" });
  await chooseType("delivery");
  await press(/5\/12 City Road/);
  await search(typed, /^4 /);

  expect(await screen.findByText(reason)).toBeTruthy();
  expect(await findButton("Confirm address")).toBeDisabled();
  expect(stores.DeliveryStore.deliveryAddress?.formattedStreet).toBe("5/12 City Road");
  expect(stores.DeliveryStore.deliveryRestaurant?.id).toBe(SOUTHBANK);
});

test("an estimate that failed is tried again, and what was loaded meanwhile outlasts the confirmation", async () => {
  const { server, stores } = await openWithOrder();
  await chooseType("delivery");
  await press("Set delivery address");
  server.answerNext("DeliveryEstimate", { errors: [{ message: "An unhandled exception occurred" }] });
  await search("4 sturt", /Southbank/);
  await press("Try again", "link");
  await fillIn({ "Delivery Instructions": "Ring twice" });

  server.world.restaurants.find(({ id }) => id === GLENELG)!.name = "HOLDFAST BAY";
  await act(() => stores.RestaurantStore.loadRestaurants());
  await confirmAddress();

  expect(screen.getByText("Ring twice")).toBeTruthy();
  expect(stores.RestaurantStore.getRestaurantById(GLENELG)?.name).toBe("HOLDFAST BAY");
});

test.each([
  { code: "OUTSIDE_DELIVERY_AREA", reason: "Address outside delivery area" },
  { code: "INSUFFICIENT_COURIER_CAPACITY", reason: "No drivers available" },
  { code: "INTERNAL_SERVER_ERROR", reason: "Unable to get estimate" },
])("a saved address that meets $code says: $reason, and the pick-up stays", async ({ code, reason }) => {
  const { server, stores } = await openWithOrder({ member: "mia@example.com" });
  await waitFor(() => expect(stores.DeliveryStore.allowCheckout).toBe(true));
  const refusal = { message: "An unhandled exception occurred", extensions: { code } };
  server.answerNext("DeliveryEstimate", { errors: [refusal] });
  await act(() => stores.DeliveryStore.getDeliveryEstimate());
  await chooseType("delivery");
  await save();
  expect(stores.OrderingContextStore).toMatchObject({ orderType: "PICK_UP", restaurantId: SOUTHBANK });
  expect(screen.getByText(reason)).toBeTruthy();
  expect(saveButton()).toBeDisabled();

  const retry = screen.queryByText("Try again");
  await (retry ? fireEvent.press(retry) : act(() => stores.DeliveryStore.getDeliveryEstimate()));
  await screen.findByText(/^ASAP - Estimated delivery/);
  await save();
  expect(stores.OrderingContextStore.orderType).toBe("DELIVERY");
});

test("an estimate of hours ago makes no delivery of a pick-up", async () => {
  const { server, stores } = await openWithOrder({ member: "mia@example.com" });
  await waitFor(() => expect(stores.DeliveryStore.allowCheckout).toBe(true));
  jest.setSystemTime(Date.now() + 2 * 60 * 60_000);
  const refusal = { message: "No", extensions: { code: "INSUFFICIENT_COURIER_CAPACITY" } };
  const answer = server.holdNext("DeliveryEstimate", { errors: [refusal] });
  await chooseType("delivery");
  await save();
  expect(screen.getByText("Finding your closest restaurant...")).toBeTruthy();
  answer.release();
  await screen.findByText("No drivers available");
  expect(stores.OrderingContextStore.orderType).toBe("PICK_UP");
});

test("the settings of a delivery can be saved as they are, also while all drivers are out", async () => {
  const { changeSettings, server, stores } = await openWithOrder({ member: "mia@example.com" });
  await act(() => changeSettings({ orderType: "DELIVERY" }));
  const refusal = { message: "No", extensions: { code: "INSUFFICIENT_COURIER_CAPACITY" } };
  server.answerNext("DeliveryEstimate", { errors: [refusal] });
  await act(() => stores.DeliveryStore.getDeliveryEstimate());
  await chooseType("delivery");
  await save();
  await arriveAt("Home");
});

test.each(["PICK_UP", "DELIVERY"] as const)(
  "a delivery whose newest estimate got lost promises no time, and shows that it asks again: %s",
  async (orderType) => {
    const { changeSettings, server, stores } = await openWithOrder({ member: "mia@example.com" });
    const { DeliveryStore } = stores;
    await act(() => changeSettings({ orderType }));
    await chooseType("delivery");
    await screen.findByText(/^ASAP - Estimated delivery/);
    server.answerNext("DeliveryEstimate", { errors: [{ message: "An unhandled exception occurred" }] });
    await act(() => DeliveryStore.getDeliveryEstimate());
    expect(screen.queryByText(/^ASAP - Estimated delivery/)).toBeNull();

    const estimate = server.holdNext("DeliveryEstimate");
    await press("Try again", "link");
    expect(screen.getByText("Finding your closest restaurant...")).toBeTruthy();
    estimate.release();
    await screen.findByText(/^ASAP - Estimated delivery/);
  },
);

test("settings that stay open say by themselves when somebody delivers again", async () => {
  const { server, stores } = await openWithOrder({ member: "mia@example.com" });
  await waitFor(() => expect(stores.DeliveryStore.allowCheckout).toBe(true));
  const refusal = {
    message: "Deliveries are over for today.",
    extensions: { code: "OUTSIDE_DELIVERY_HOURS" },
  };
  server.answerNext("DeliveryEstimate", { errors: [refusal] });
  await act(() => stores.DeliveryStore.getDeliveryEstimate());
  jest.useFakeTimers({
    now: Date.now(),
    doNotFake: ["clearTimeout", "nextTick", "queueMicrotask", "setImmediate", "setTimeout"],
  });
  await chooseType("delivery");
  expect(screen.getByText("Outside delivery hours")).toBeTruthy();

  await act(async () => {
    jest.advanceTimersByTime(60_000);
    await when(() => stores.DeliveryStore.allowCheckout);
  });
  expect(screen.getByText(/^ASAP - Estimated delivery/)).toBeTruthy();
});

test("instructions stay with their address, where they can be deleted", async () => {
  const { DeliveryStore } = (await openWithOrder({ member: "mia@example.com" })).stores;
  const findField = () => screen.findByLabelText("Delivery Instructions");
  await chooseType("delivery");
  await act(() => DeliveryStore.setDeliveryNotes("Gate code 4711"));
  await press(/5\/12 City Road/);
  await search("4 sturt", /^4 .*Southbank/);
  expect(await findField()).toHaveDisplayValue("");
  await press(/^4 Sturt Street/);
  await fillIn({ "Search by location": "" });

  await press(/^12 City Road/);
  expect(await findField()).toHaveDisplayValue("Gate code 4711");
  await fireEvent.changeText(await findField(), "");
  await confirmAddress();
  expect(DeliveryStore.deliveryNotes).toBe("");
});

test("an address is tried anew after a sign-out", async () => {
  const { stores } = await openWithOrder({ member: "mia@example.com" });
  await chooseType("delivery");
  await press(/5\/12 City Road/);
  await search("4 sturt", /^4 .*Southbank/);
  await screen.findByText("Delivery from");
  await act(() => stores.clearSessionData());
  await confirmAddress();
  expect(stores.DeliveryStore.deliveryAddress?.street).toBe("4 Sturt Street");
});

test("a guest who turns to delivery is told what can't come along", async () => {
  const { addLine, stores } = await openWithOrder({ member: "mia@example.com" });
  await act(() => [LAGER, MILK].map((plu) => addLine(plu)));
  await chooseType("delivery");
  await findButton(/5\/12 City Road/);
  await save();

  expect(await screen.findByText(/not available for Delivery.*Lager 330ml$/is)).toBeTruthy();
  await waitFor(() =>
    expect(stores.CartStore.orderItems.map(({ product }) => product?.name)).toEqual(["Milk"]),
  );
});
