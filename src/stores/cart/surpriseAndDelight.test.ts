import { when } from "mobx";
import { openTestOrder } from "../../../testing/openTestOrder";
import { analytics } from "../../services/analytics";

const burger = "1000401";
const gift = "1000901";

/** An order that has earned its gift, and everything reported about gifts since. */
async function openWithGift() {
  const { addLine, changeSettings, server, stores } = await openTestOrder({
    now: "2026-03-05T12:00:00+11:00",
  });
  const { CartStore, OrderingContextStore, RestaurantStore } = stores;
  await RestaurantStore.loadRestaurants();
  const track = jest.spyOn(analytics, "track");
  const line = addLine(burger, { quantity: 4 });
  await CartStore.validateOrder();
  CartStore.setSelectedGiftPlu(gift);
  const getReports = () => track.mock.calls.filter(([event]) => event.startsWith("Surprise"));
  return { addLine, changeSettings, line, server, stores, CartStore, OrderingContextStore, getReports };
}

const campaignId = "spend-40";
const selected = [
  ["Surprise Offer Eligible", { campaignId, criteriaType: "minimumSpend" }],
  ["Surprise Gift Selected", { campaignId, criteriaType: "minimumSpend", giftPluOrFreeDelivery: gift }],
];

afterEach(() => jest.restoreAllMocks());

test.each([
  { check: "tells of it", answer: undefined },
  { check: "fails", answer: { errors: [{ message: "Out of order" }] } },
])("an order that got too small loses its gift when the check $check", async ({ answer }) => {
  const { CartStore, getReports, line, server } = await openWithGift();
  expect(CartStore.toOrderInput()).toMatchObject({ selectedGiftPlu: gift });

  CartStore.decrementOrderItem(line);
  CartStore.decrementOrderItem(line);
  if (answer) server.answerNext("ValidateOrder", answer);
  await when(() => !CartStore.surpriseAndDelightIsEligible);
  expect(CartStore.selectedGiftPlu).toBeUndefined();
  const lost = { campaignId, giftPluOrFreeDelivery: gift, source: "threshold-lost" };
  expect(getReports()).toEqual([...selected, ["Surprise Gift Deselected", lost]]);
});

test("a failed check leaves a gift that is still earned, be it by the extras", async () => {
  const { addLine, CartStore, line, server } = await openWithGift();
  CartStore.decrementOrderItem(line);
  CartStore.decrementOrderItem(line);
  addLine(burger, { choices: { Extras: [{ option: `PICK_UP-274-${burger}-extras-2000203` }] } });
  expect(CartStore.subtotalPrices.cents).toBe(3 * 12_95 + 2_95);
  server.answerNext("ValidateOrder", { errors: [{ message: "Out of order" }] });
  await CartStore.validateOrder();
  expect(CartStore).toMatchObject({ surpriseAndDelightIsEligible: true, selectedGiftPlu: gift });
});

test("another restaurant gives the same gift, and the guest keeps it", async () => {
  const { changeSettings, CartStore, server } = await openWithGift();
  const verdict = server.holdNext("ValidateOrder");
  await changeSettings({ restaurantId: "112" });
  await verdict.asked;
  expect(CartStore.selectedGiftPlu).toBe(gift);
  verdict.release();
  await when(() => !CartStore.loading);
  expect(CartStore).toMatchObject({ surpriseAndDelightIsEligible: true, selectedGiftPlu: gift });
});

test("a gift that is sold out at the next restaurant isn't offered there, and who chose it hears of it", async () => {
  const { changeSettings, CartStore, server, stores } = await openWithGift();
  server.world.restaurants.find(({ id }) => id === "112")!.soldOut.push(gift);
  await changeSettings({ restaurantId: "112" });
  await when(() => CartStore.selectedGiftPlu === undefined);
  expect(stores.AlertsStore.current?.title).toBe("Your free gift isn't available");
  expect(CartStore).toMatchObject({
    surpriseAndDelightIsEligible: true,
    offeredGiftPlus: ["1000709", "1000904"],
  });
});

test("a group's guest gets none, also where the order had earned one before they joined", async () => {
  const table = { orderType: "DINE_IN", restaurantId: "274", tableNumber: "7" } as const;
  const { addLine, server, stores } = await openTestOrder({ ...table, member: "mia@example.com" });
  const { CartStore, MenuStore, RestaurantStore } = stores;
  await RestaurantStore.loadRestaurants();
  addLine(burger, { quantity: 2 });
  await when(() => CartStore.surpriseAndDelightIsEligible && !!MenuStore.surpriseAndDelightBanner);
  CartStore.setSelectedGiftPlu("1000701");
  const group = { id: "club", name: "Book club", shareLink: "", status: "receiving", hostSessionId: "other" };
  server.world.groups.push({ ...group, ...table, carts: [] });
  await stores.GroupOrderStore.loadInvite({ id: "club" });
  stores.GroupOrderStore.joinGroup({ inviteeName: "Noah" });
  expect(CartStore).toMatchObject({ surpriseAndDelightIsEligible: false, selectedGiftPlu: undefined });
  expect(MenuStore.surpriseAndDelightBanner).toBeNull();
  await CartStore.validateOrder();
  expect(CartStore.surpriseAndDelightCampaignId).toBeUndefined();

  await stores.GroupOrderStore.leaveGroup();
  await when(() => CartStore.surpriseAndDelightIsEligible);
});

test("the menu promises none that a restaurant doesn't give to such an order, and the next one's does", async () => {
  const { changeSettings, CartStore, line, server, stores } = await openWithGift();
  expect(stores.MenuStore.surpriseAndDelightBanner).not.toBeNull();
  server.answerNext("ValidateOrder", {
    data: { validateOrder: { success: true, surpriseAndDelight: null } },
  });
  CartStore.incrementOrderItem(line);
  await CartStore.validateOrder();
  expect(stores.MenuStore.surpriseAndDelightBanner).toBeNull();

  CartStore.removeOrderItem(line);
  expect(stores.MenuStore.surpriseAndDelightBanner).toBeNull();
  await changeSettings({ restaurantId: "112" });
  expect(stores.MenuStore.surpriseAndDelightBanner).not.toBeNull();
});

test("a gift comes back with an order that was cleared by mistake, but not once that is forgotten", async () => {
  const { CartStore } = await openWithGift();
  CartStore.removeAllSubCarts();
  expect(CartStore.selectedGiftPlu).toBeUndefined();
  CartStore.undoRemoveAllSubCarts();
  expect(CartStore.toOrderInput()).toMatchObject({ selectedGiftPlu: gift });

  CartStore.removeAllSubCarts();
  CartStore.clearRemovedSubCarts();
  CartStore.undoRemoveAllSubCarts();
  expect(CartStore.selectedGiftPlu).toBeUndefined();
});

test("another order type starts without a gift, and without a word about it", async () => {
  const { CartStore, getReports, OrderingContextStore } = await openWithGift();
  OrderingContextStore.setOrderType("DINE_IN");
  expect(CartStore).toMatchObject({ surpriseAndDelightIsEligible: false, selectedGiftPlu: undefined });
  expect(getReports()).toEqual(selected);
});
