import { autorun, when } from "mobx";
import { aProductRecord } from "../../../testing/builders/menu";
import { openTestApp } from "../../../testing/openTestApp";
import { openTestCheckout } from "../../../testing/openTestCheckout";
import { openTestOrder } from "../../../testing/openTestOrder";
import { type LogLine, watchLog } from "../../services/logger";
import type { Offer } from "./Offer";

const mia = { member: "mia@example.com" } as const;
const miasOffers = ["welcome", "halfPriceChicken", "dollarAvocado", "dollarTart"];

let errors: LogLine[];
let stopWatching: () => void;
beforeEach(() => {
  errors = [];
  stopWatching = watchLog((line) => line.level === "error" && errors.push(line));
});
afterEach(() => stopWatching());

/** Their own offers load by themselves, as soon as the order has a restaurant. */
async function openMembersOrder() {
  const app = await openTestOrder(mia);
  await when(() => app.stores.OfferStore.offers.length > 0 && !app.stores.OfferStore.loading);
  return app;
}

const hashes = (offers: readonly Offer[]) => offers.map(({ hash }) => hash);

describe("a member", () => {
  test("has own offers, and after those of promo codes", async () => {
    const { server, stores } = await openTestOrder(mia);
    const { OfferStore } = stores;
    server.world.members[0]!.activatedPromoCodes = ["FLAME10"];
    const loads = [OfferStore.loadOffers(), OfferStore.loadActivatedPromoCodes()];
    expect(OfferStore.loading).toBe(true);
    await Promise.all(loads);

    expect(OfferStore).toMatchObject({ loading: false, hasFailedToLoad: false });
    expect(hashes(OfferStore.allOffers)).toEqual(["tenPercent", ...miasOffers]);
    expect(hashes(OfferStore.onlineOffers)).toEqual(["tenPercent", ...miasOffers.slice(0, 3)]);
    expect(hashes(OfferStore.instoreOffers)).toContain("dollarTart");
    expect(OfferStore.instoreOffers.length).toBeLessThan(OfferStore.allOffers.length);
  });

  test("sees nothing drawn again for an answer with the same offers", async () => {
    const { OfferStore } = (await openMembersOrder()).stores;
    const draw = jest.fn(() => OfferStore.onlineOffers);
    const stop = autorun(draw);
    await OfferStore.loadOffers();
    stop();
    expect(draw).toHaveBeenCalledTimes(1);
  });

  test("gets the offers of each restaurant, whichever answer comes last", async () => {
    const { server, stores } = await openMembersOrder();
    const { OfferStore, OrderingContextStore } = stores;
    const late = server.holdNext("getOffers", { data: { offers: [] } });
    const lateLoad = OfferStore.loadOffers();
    await late.asked;
    const { offers } = OfferStore;
    OrderingContextStore.updateSettings({ restaurantId: "112" });
    await when(() => OfferStore.offers !== offers);
    late.release();
    await lateLoad;

    expect(server.received("getOffers").at(-1)).toEqual({ restaurantId: "112" });
    expect(hashes(OfferStore.offers)).toEqual(miasOffers);
  });

  test("waits for the offers of the new restaurant, even if those of the old one fail", async () => {
    const { server, stores } = await openMembersOrder();
    const { OfferStore, OrderingContextStore } = stores;
    const old = server.holdNext("getOffers", { errors: [{ message: "No" }] });
    const oldLoad = OfferStore.loadOffers();
    await old.asked;
    const current = server.holdNext("getOffers");
    OrderingContextStore.updateSettings({ restaurantId: "112" });
    old.release();
    await current.asked;
    expect(OfferStore.loading).toBe(true);

    current.release();
    await oldLoad;
    expect(OfferStore.loading).toBe(false);
    expect(errors).toEqual([]);
  });

  test("keeps an offer that was won during a load", async () => {
    const { server, stores } = await openMembersOrder();
    const { OfferStore } = stores;
    const answer = server.holdNext("getOffers");
    const load = OfferStore.loadOffers();
    await answer.asked;

    OfferStore.addOffer({ id: "won", hash: "prize" });
    answer.release();
    await load;
    expect(hashes(OfferStore.offers)).toEqual([...miasOffers, "prize"]);
  });

  test("finds all choices of the products on offer", async () => {
    const { server, stores } = await openMembersOrder();
    const menu = stores.MenuStore.menu!;
    const wholeChicken = aProductRecord({ id: `${menu.id}-1000203`, isDetailedProduct: false });
    menu.update({ id: menu.id, categories: [{ handle: "chicken", products: [wholeChicken] }] });
    await stores.OfferStore.loadOffers();

    expect(server.received("getProduct")).toMatchObject([{ productId: wholeChicken.id }]);
    expect(menu.getProductByPlu("1000203")?.isDetailedProduct).toBe(true);
  });

  test("sees an offer once that is their own and a promo code's", async () => {
    const { server, stores } = await openTestOrder(mia);
    Object.assign(server.world.members[0]!, {
      offers: ["welcome", "tenPercent"],
      activatedPromoCodes: ["FLAME10"],
    });
    await stores.OfferStore.loadOffers();
    await stores.OfferStore.loadActivatedPromoCodes();
    expect(hashes(stores.OfferStore.allOffers)).toEqual(["tenPercent", "welcome"]);
  });

  test.each(["getOffers", "getActivatedPromoCodes", "getUnlockedOffers"])(
    "may have offers while %s has failed, until it succeeds",
    async (question) => {
      const { server, stores } = await openTestApp(mia);
      const { OfferStore } = stores;
      server.world.members[0]!.activatedPromoCodes = ["FLAME10"];
      const load = () => OfferStore.loadOffers().then(OfferStore.loadActivatedPromoCodes);
      server.answerNext(question, { errors: [{ message: "Down" }] });
      await load();
      expect(OfferStore.hasFailedToLoad).toBe(true);
      await load();
      expect(OfferStore.hasFailedToLoad).toBe(false);
    },
  );

  test("keeps the offers when they can't be loaded again", async () => {
    const { server, stores } = await openTestOrder(mia);
    const { OfferStore } = stores;
    await OfferStore.loadOffers();
    expect(server.received("getUnlockedOffers")).toEqual([]);
    server.answerNext("getOffers", { data: { offers: null } });
    await OfferStore.loadOffers();

    expect(hashes(OfferStore.offers)).toEqual(miasOffers);
    expect(OfferStore).toMatchObject({ loading: false, hasFailedToLoad: false });
    expect(errors).toMatchObject([{ message: "Failed to get offers", data: { restaurantId: "274" } }]);
  });

  test("sees nothing any more after signing out, not even what was on its way", async () => {
    const { server, stores } = await openTestOrder(mia);
    const { OfferStore } = stores;
    await OfferStore.loadOffers();
    OfferStore.updatePromoCode("FLAME10");
    const answers = [server.holdNext("getOffers"), server.holdNext("getOffers")];
    const lateAnswers = [OfferStore.loadOffers(), OfferStore.checkPromoCode()];
    await Promise.all(answers.map(({ asked }) => asked));
    stores.clearSessionData();
    for (const answer of answers) answer.release();
    await Promise.all(lateAnswers);
    expect(OfferStore).toMatchObject({ allOffers: [], activatedPromoCodes: [], loading: false });
  });
});

test("a guest has nothing to load", async () => {
  const { server, stores } = await openTestOrder();
  await stores.OfferStore.loadOffers();
  await stores.OfferStore.loadActivatedPromoCodes();
  expect([...server.received("getOffers"), ...server.received("getActivatedPromoCodes")]).toEqual([]);
});

test.each([
  { saleTypeList: null, isShown: true, isShownForCatering: false },
  { saleTypeList: [], isShown: true, isShownForCatering: false },
  { saleTypeList: [1], isShown: true, isShownForCatering: false },
  { saleTypeList: [107], isShown: false, isShownForCatering: true },
  { saleTypeList: [1, 107], isShown: true, isShownForCatering: true },
])("an offer for the sale types $saleTypeList", async ({ saleTypeList, isShown, isShownForCatering }) => {
  const { MenuStore, OfferStore, OrderingContextStore } = (await openTestApp()).stores;
  OfferStore.addOffer({ id: "1", saleTypeList });
  expect(OfferStore.allOffers).toHaveLength(Number(isShown));

  MenuStore.setMenuType("catering");
  expect(OfferStore.allOffers).toHaveLength(Number(isShownForCatering));
  MenuStore.setMenuType("");
  OrderingContextStore.setOrderType("CATERING");
  expect(OfferStore.allOffers).toHaveLength(Number(isShownForCatering));
});

test("an offer that was won takes the place of the one with its id, and can be looked at", async () => {
  const { OfferStore } = (await openTestApp()).stores;
  for (const id of ["1", "2", "1"]) OfferStore.addOffer({ id, hash: `prize-${id}`, saleTypeList: [107] });
  const [, prize] = OfferStore.offers;
  expect(hashes(OfferStore.offers)).toEqual(["prize-2", "prize-1"]);

  OfferStore.view(prize!);
  expect(OfferStore.offer?.hash).toBe("prize-1");
  OfferStore.clearOffer();
  expect(OfferStore.offer).toBeNull();
});

describe("a promo code", () => {
  test("gives its offer although the server's word that it keeps the code hangs", async () => {
    const { server, stores } = await openTestApp({ member: "mia@example.com" });
    const { OfferStore } = stores;
    const keeping = server.holdNext("storeActivatedPromoCode");
    jest.useFakeTimers({ now: Date.now(), doNotFake: ["nextTick", "queueMicrotask", "setImmediate"] });
    OfferStore.updatePromoCode("BURGER8");
    const offer = OfferStore.checkPromoCode();
    await keeping.asked;
    await jest.advanceTimersByTimeAsync(8000);
    expect((await offer)?.name).toEqual(expect.any(String));
  });

  test("is kept for the member, however often it is entered", async () => {
    const { server, stores } = await openTestOrder(mia);
    const { OfferStore } = stores;
    await OfferStore.loadOffers();
    for (const code of ["flame10", "burger8", "Flame10"]) {
      OfferStore.updatePromoCode(code);
      expect((await OfferStore.checkPromoCode())?.id).toBe(OfferStore.allOffers[0]?.id);
    }
    expect(OfferStore.activatedPromoCodes).toEqual(["FLAME10", "BURGER8"]);
    expect(server.world.members[0]?.activatedPromoCodes).toEqual(["FLAME10", "BURGER8"]);
    expect(hashes(OfferStore.unlockedOffers)).toEqual(["tenPercent", "cheapBurger"]);
  });

  test("lasts until the app is closed where the server fails to keep it", async () => {
    const { server, stores } = await openMembersOrder();
    const { OfferStore } = stores;
    server.world.members[0]!.activatedPromoCodes = ["BURGER8"];
    server.answerNext("storeActivatedPromoCode", { errors: [{ message: "Down" }] });
    OfferStore.updatePromoCode("FLAME10");
    await OfferStore.checkPromoCode();
    await OfferStore.loadActivatedPromoCodes();
    expect(hashes(OfferStore.unlockedOffers)).toEqual(["tenPercent", "cheapBurger"]);
  });

  test("shows its offer once where two codes give the same", async () => {
    const { server, stores } = await openTestOrder(mia);
    const { OfferStore } = stores;
    server.world.members[0]!.activatedPromoCodes = ["FLAME10", "BURGER8"];
    const offer = { id: "shared", hash: "shared" };
    server.answerNext("getUnlockedOffers", { data: { unlockedOffers: [offer, offer] } });
    await OfferStore.loadActivatedPromoCodes();
    expect(hashes(OfferStore.unlockedOffers)).toEqual(["shared"]);
  });

  test("gives a guest its offer", async () => {
    const { OfferStore } = (await openTestOrder()).stores;
    OfferStore.updatePromoCode("flame10");
    expect((await OfferStore.checkPromoCode())?.hash).toBe("tenPercent");
    expect(hashes(OfferStore.allOffers)).toEqual(["tenPercent"]);
  });

  test.each([
    { usedOffers: [], discount: 75, notices: [] },
    { usedOffers: ["tenPercent"], discount: 0, notices: [/^The offer “10% off” can't be used/] },
  ])("stays with a guest's order when they sign in, unless they have used $usedOffers", async (row) => {
    const { addLine, server, stores } = await openTestOrder();
    const { AlertsStore, AuthStore, CartStore, MemberStore, OfferStore } = stores;
    server.world.members[0]!.usedOffers = row.usedOffers;
    addLine("1000702");
    OfferStore.updatePromoCode("FLAME10");
    CartStore.updateOffer((await OfferStore.checkPromoCode())!);

    await AuthStore.signIn({ email: mia.member, password: "Mia-eats-1" });
    await MemberStore.loadProfile();
    await Promise.all([OfferStore.loadOffers(), OfferStore.loadActivatedPromoCodes()]);
    expect(CartStore.discountPrices.cents).toBe(row.discount);
    expect(AlertsStore.alerts.map(({ body }) => body)).toEqual(
      row.notices.map((notice) => expect.stringMatching(notice)),
    );
  });

  test.each([
    { code: "", who: "a guest" },
    { code: "NOPE", who: "a guest" },
    { code: "TOOLATE", who: "a guest" },
    { code: "NOPE", who: "a member" },
    { code: "TOOLATE", who: "a member" },
  ])("'$code' gives $who nothing", async ({ code, who }) => {
    const { server, stores } = await openTestOrder(who === "a member" ? mia : {});
    const { OfferStore } = stores;
    OfferStore.updatePromoCode(code);
    await expect(OfferStore.checkPromoCode()).resolves.toBeNull();
    expect(OfferStore.unlockedOffers).toEqual([]);
    expect(errors).toEqual([]);
    const questions = server.received("getOffers").filter(({ promoCode }) => promoCode);
    expect(questions).toHaveLength(who === "a member" ? 1 : 0);
  });

  test.each([
    { load: "loadOffers", question: "getUnlockedOffers" },
    { load: "loadActivatedPromoCodes", question: "getActivatedPromoCodes" },
  ] as const)("still counts when $load gets an answer from before it", async ({ load, question }) => {
    const { server, stores } = await openMembersOrder();
    const { OfferStore } = stores;
    server.world.members[0]!.activatedPromoCodes = ["BURGER8"];
    await OfferStore.loadActivatedPromoCodes();
    const answer = server.holdNext(question);
    const lateLoad = OfferStore[load]();
    await answer.asked;
    OfferStore.updatePromoCode("FLAME10");
    await OfferStore.checkPromoCode();
    answer.release();
    await lateLoad;
    expect(hashes(OfferStore.allOffers)).toEqual(["tenPercent", "cheapBurger", ...miasOffers]);
  });
});

test("an offer is good for one order", async () => {
  const { CartStore, stores, submit } = await openTestCheckout();
  const { OfferStore } = stores;
  OfferStore.updatePromoCode("FLAME10");
  const offer = await OfferStore.checkPromoCode();
  CartStore.updateOffer(offer!);
  await expect(submit()).resolves.toMatchObject({ submitted: true });

  await when(() => !OfferStore.loading);
  expect(hashes(OfferStore.allOffers)).toEqual(miasOffers);
  await expect(OfferStore.checkPromoCode()).resolves.toBeNull();
});

test("an offer's last day is that of the restaurant", async () => {
  const { OfferStore, RestaurantStore } = (await openTestOrder()).stores;
  await RestaurantStore.loadRestaurants();
  // Past midnight at Southbank.
  OfferStore.addOffer({ id: "1", expiryDate: "2026-03-09T13:30:00.000Z" });
  expect(OfferStore.offers[0]?.formattedExpiryDate).toBe("March 10");
});
