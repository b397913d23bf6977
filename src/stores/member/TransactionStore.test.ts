import { openTestApp } from "../../../testing/openTestApp";

const mia = { member: "mia@example.com" } as const;

const aRecord = {
  id: "1",
  points: 0,
  restaurantId: "112" as string | null,
  price: 0 as number | null,
  date: "2024-03-05T18:30:00",
  description: "Purchase",
  isPending: null,
  transactionItems: [] as unknown[] | null,
};
const redemption = { productName: "Loyalty redemption", quantity: 1, price: -500, points: -5 };

/** The statement of a member with one movement. */
async function openStatement(record: Partial<typeof aRecord>, { dollarPoints = false } = {}) {
  const flags = { "partial-point-redemption-enabled": dollarPoints };
  const { server, stores } = await openTestApp({ ...mia, flags });
  server.answerNext("transactions", { data: { transactions: [{ ...aRecord, ...record }] } });
  await stores.TransactionStore.loadTransactions();
  return { server, stores, transaction: stores.TransactionStore.transactions[0]! };
}

test("the statement loads when first asked for, and a failed reload keeps it", async () => {
  const { server, stores } = await openTestApp(mia);
  const { TransactionStore } = stores;
  expect(TransactionStore).toMatchObject({ loading: true, loaded: false });

  await TransactionStore.loadTransactions();
  const { transactions } = TransactionStore;
  expect(transactions.map(({ id }) => id)).toEqual(server.world.members[0]?.orders.map(({ id }) => id));
  expect(TransactionStore).toMatchObject({ loading: false, loaded: true, error: null });

  server.answerNext("transactions", { errors: [{ message: "Down" }] });
  await TransactionStore.loadTransactions();
  expect(TransactionStore).toMatchObject({
    loading: false,
    loaded: true,
    error: "Error fetching points transactions",
  });
  expect(TransactionStore.transactions).toBe(transactions);
});

test("a movement that the server lists twice is shown once", async () => {
  const { server, stores } = await openTestApp(mia);
  const transactions = [aRecord, { ...aRecord, id: "2" }, aRecord];
  server.answerNext("transactions", { data: { transactions } });
  await stores.TransactionStore.loadTransactions();
  expect(stores.TransactionStore.transactions.map(({ id }) => id)).toEqual(["1", "2"]);
});

test("a movement names its restaurant once the restaurants are loaded", async () => {
  const { stores, transaction } = await openStatement({ price: 1250 });
  expect(transaction).toMatchObject({
    restaurantName: "",
    isPending: false,
    formattedDate: "5th Mar 2024, 6:30 pm",
    formattedPrice: "$12.50",
  });
  await stores.RestaurantStore.loadRestaurants();
  expect(transaction.restaurantName).toBe("CARLTON");
});

test("a movement without restaurant, price or items is shown all the same", async () => {
  const { transaction } = await openStatement({ restaurantId: null, price: null, transactionItems: null });
  expect(transaction).toMatchObject({ restaurantName: "", formattedPrice: "$0.00", transactionItems: [] });
});

test.each([
  { dollarPoints: false, points: 120, text: "+120 points", dollars: null },
  { dollarPoints: false, points: 1, text: "+1 point", dollars: null },
  { dollarPoints: true, points: -45.678, text: "-45.67 pts", dollars: "$45.67" },
])("$points points read $text, worth $dollars", async ({ dollarPoints, points, text, dollars }) => {
  const { transaction } = await openStatement({ points }, { dollarPoints });
  expect(String(transaction.formattedPoints)).toBe(text);
  expect(transaction.formattedPointsInDollars).toBe(dollars);
});

test.each([
  { kind: "a purchase partly paid with points", points: 3, items: [redemption], earned: 3, used: 5 },
  { kind: "a deduction", points: -15, items: [], earned: 0, used: 15 },
])("$kind earned $earned and used $used", async ({ points, items, earned, used }) => {
  const { stores, transaction } = await openStatement(
    { points, transactionItems: items },
    { dollarPoints: true },
  );
  expect(transaction).toMatchObject({ pointsEarned: earned, pointsUsed: used });
  expect(transaction.formattedPointsEarnedInDollars).toBe(earned ? `$${earned}.00` : null);
  expect(String(transaction.formattedPointsUsed)).toBe(`-${used} pts`);
  expect(transaction.formattedPointsUsedInDollars).toBe(`$${used}.00`);

  stores.FeatureFlagStore.set({ reorder: true });
  expect(transaction).toMatchObject({ formattedPointsEarned: null, formattedPointsUsed: null });
});
