import { getSnapshot } from "mobx-state-tree";
import type { Answer } from "../../../backend/steering";
import { openTestOrder } from "../../../testing/openTestOrder";
import { watchLog } from "../../services/logger";
import { calculateSubtotalPrices } from "../cart/calculateSubtotalPrices";
import type { QuizAnswers } from "./RecommendationEngineStore";

const answers: QuizAnswers = { group: { adults: 2, kids: 1 }, mealType: "indulgent", basting: "hot" };
const menuId = "DINE_IN-274";
const burger = `${menuId}-1000401`;

/** The app with a table at which the quiz is being answered. */
async function openQuiz(options: Parameters<typeof openTestOrder>[0] = {}) {
  const order = await openTestOrder({ orderType: "DINE_IN", ...options });
  const { RecommendationEngineStore } = order.stores;
  /** Has the server recommend these products next. */
  const recommendNext = (...products: object[]) =>
    order.server.answerNext("GetRecommendations", { data: { getRecommendations: { products } } });
  const names = () => RecommendationEngineStore.orderItems.map(({ product }) => product?.name);
  return { ...order, recommendNext, names, quiz: RecommendationEngineStore };
}

test.each(["healthy", "balanced", "indulgent"])(
  "three guests who feel %s get a meal that can be ordered as it is, with their basting",
  async (mealType) => {
    const { quiz, stores } = await openQuiz();
    await quiz.getRecommendations({ ...answers, mealType });
    expect(quiz).toMatchObject({ error: false, submitted: true });
    expect(quiz.orderItems.reduce((count, { quantity }) => count + quantity, 0)).toBe(3);
    expect(quiz.orderItems.every(({ isValid }) => isValid)).toBe(true);
    expect(quiz.orderItems.flatMap(({ options }) => options.map(({ name }) => name))).toContain("Hot");

    quiz.addRecommendationsToCart();
    expect(stores.AlertsStore.current).toBeNull();
    expect(calculateSubtotalPrices(stores.CartStore)).toEqual(quiz.subtotalPrice);
  },
);

test("the same answers are sent again only after a failure", async () => {
  const { names, quiz, server } = await openQuiz();
  quiz.getRecommendations(answers);
  await quiz.getRecommendations(answers);
  const before = names();
  expect(before).not.toEqual([]);
  await quiz.getRecommendations(answers);
  expect(server.received("GetRecommendations")).toHaveLength(1);

  server.answerNext("GetRecommendations", { errors: [{ message: "The chef is out" }] });
  await quiz.getRecommendations({ ...answers, mealType: "healthy" });
  expect(quiz.error).toBe(true);
  expect(names()).toEqual(before);

  await quiz.getRecommendations({ ...answers, mealType: "healthy" });
  expect(quiz.error).toBe(false);
  expect(names()).not.toEqual(before);
  expect(server.received("GetRecommendations")).toHaveLength(3);
});

test.each([
  { orderType: "DINE_IN" as const, group: { adults: 0, kids: 1 }, isSent: false },
  { orderType: "DINE_IN" as const, group: { adults: 1, kids: 16 }, isSent: false },
  { orderType: "CATERING" as const, group: { adults: 1, kids: 16 }, isSent: true },
])("a quiz of $orderType for $group is sent: $isSent", async ({ group, isSent, orderType }) => {
  const { quiz, server } = await openQuiz({ orderType });
  await quiz.getRecommendations({ ...answers, group });
  expect(quiz).toMatchObject({ error: !isSent, submitted: isSent });
  expect(server.received("GetRecommendations")).toHaveLength(isSent ? 1 : 0);
});

test("a vegetarian gets no chicken, and a vegan is told that nothing suits them", async () => {
  const { names, quiz, stores } = await openQuiz();
  const { DietaryPreferencesStore } = stores;
  DietaryPreferencesStore.saveDietaryPreferences({ vegetarian: "YES" });
  await quiz.getRecommendations(answers);
  const picked = quiz.orderItems.flatMap(({ options }) => options.map(({ name }) => name));
  expect(picked).toEqual(expect.arrayContaining(["Veggie Patty", "Hot"]));
  expect(picked.join()).not.toMatch(/Chicken/);
  expect([...quiz.unsuitable]).toEqual(["Bacon + Cheese Burger Meal", "Kids' Chicken Bites"]);

  DietaryPreferencesStore.saveDietaryPreferences({ vegetarian: "NO", vegan: "YES" });
  await quiz.getRecommendations(answers);
  expect(names()).toEqual([]);
  DietaryPreferencesStore.clearDietaryPreferences();
  await quiz.getRecommendations(answers);
  expect(names()).toContain("Bacon + Cheese Burger Meal");
});

test("answers given while the menu loads wait for it", async () => {
  const { quiz, server, stores } = await openQuiz();
  const menu = server.holdNext("getMenu");
  stores.OrderingContextStore.updateSettings({ restaurantId: "112" });
  const recommended = quiz.getRecommendations(answers);
  await menu.asked;
  await stores.RestaurantStore.loadRestaurants();
  expect(server.received("GetRecommendations")).toEqual([]);

  menu.release();
  await recommended;
  expect(quiz.error).toBe(false);
  expect(quiz.orderItems[0]?.product?.id).toMatch(/^DINE_IN-112/);
});

test.each<{ late: string; answer: Answer }>([
  { late: "an answer", answer: {} },
  { late: "a failure", answer: { errors: [{ message: "The chef is out" }] } },
])("$late that comes late changes nothing about what was asked for since", async ({ answer }) => {
  const { names, quiz, server } = await openQuiz();
  const older = server.holdNext("GetRecommendations", answer);
  const late = quiz.getRecommendations(answers);
  await older.asked;
  await quiz.getRecommendations({ ...answers, mealType: "healthy" });
  const expected = names();
  older.release();
  await late;
  expect(names()).toEqual(expected);
  expect(quiz.error).toBe(false);
});

const heat = (option: string, type = "Then, pick your heat") => ({
  id: `${burger}-basting`,
  type,
  option: `${burger}-basting-${option}`,
  quantity: 1,
});

test("of two answers to one choice the later counts", async () => {
  const { quiz, recommendNext } = await openQuiz();
  recommendNext({ product: burger, quantity: 2, choices: [heat("2000001"), heat("2000002")] });
  await quiz.getRecommendations(answers);
  expect(quiz.orderItems.map((orderItem) => getSnapshot(orderItem))).toMatchObject([
    {
      product: burger,
      quantity: 2,
      isRecommendedItem: true,
      choices: { "Then, pick your heat": [{ option: `${burger}-basting-2000002`, quantity: 1 }] },
    },
  ]);
});

test.each([
  { lacks: "a product", recommended: { product: `${menuId}-1`, quantity: 1, choices: [] } },
  { lacks: "an option", recommended: { product: burger, quantity: 1, choices: [heat("1")] } },
])("a recommendation with $lacks that isn't on the menu changes nothing", async ({ recommended }) => {
  const { names, quiz, recommendNext } = await openQuiz();
  await quiz.getRecommendations(answers);
  const before = names();
  recommendNext({ product: burger, quantity: 1, choices: [] }, recommended);
  await quiz.getRecommendations({ ...answers, basting: "mild" });
  expect(quiz.error).toBe(true);
  expect(names()).toEqual(before);
});

test.each([
  { answer: "an empty meal", products: [] },
  { answer: "a meal of no burgers", products: [{ product: burger, quantity: 0, choices: [] }] },
])("$answer is a failure: no diet explains it", async ({ products }) => {
  const { names, quiz, recommendNext } = await openQuiz();
  recommendNext(...products);
  await quiz.getRecommendations(answers);
  expect(quiz.error).toBe(true);
  expect(names()).toEqual([]);
});

test("recommendations that are all sold out don't count as accepted", async () => {
  const { quiz, recommendNext } = await openQuiz();
  recommendNext({ product: `${menuId}-1000207`, quantity: 1, choices: [] });
  await quiz.getRecommendations(answers);
  quiz.addRecommendationsToCart();
  expect(quiz.orderItems).toHaveLength(1);
  expect(quiz.addedRecommendationsToCart).toBe(false);
});

test("what is sold out stays out of the cart, and only later changes are reported as such", async () => {
  const { addLine, quiz, recommendNext, stores } = await openQuiz();
  const { AlertsStore, CartStore } = stores;
  const reports: unknown[] = [];
  const stopWatching = watchLog(({ message }) => reports.push(message));
  recommendNext(
    { product: `${menuId}-1000207`, quantity: 1, choices: [] },
    { product: burger, quantity: 1, choices: [] },
  );
  await quiz.getRecommendations(answers);
  quiz.addRecommendationsToCart();
  expect(CartStore.orderItems.map(({ product }) => product?.id)).toEqual([burger]);
  expect(AlertsStore.current?.title).toBe("Sold Out");

  addLine("1000701");
  stopWatching();
  expect(reports.filter((message) => String(message).startsWith("Analytics: Recommended"))).toEqual([
    "Analytics: Recommended Cart Requested",
    "Analytics: Recommended Cart Viewed",
    "Analytics: Recommended Cart Accepted",
    "Analytics: Recommended Cart Adjusted Added",
  ]);

  quiz.clearSessionData();
  expect(quiz).toMatchObject({ addedRecommendationsToCart: false, submitted: false, requestTime: undefined });
  expect(quiz.orderItems).toHaveLength(0);
});
