import { when } from "mobx";
import { openTestApp } from "../../../testing/openTestApp";

const claim = {
  restaurantId: "274",
  receiptNumber: "1000001",
  date: new Date(2024, 2, 5, 11),
  time: new Date(2024, 2, 9, 9, 5, 7),
  total: "$12.50",
  token: "dev-recaptcha:add_receipt:1",
  useEnterprise: true,
  platform: "android",
};

test("a receipt brings its points once", async () => {
  const { server, stores } = await openTestApp({ member: "mia@example.com" });
  const { MemberStore, ReceiptStore, TransactionStore } = stores;
  const pointsBefore = MemberStore.profile!.balances.points;

  await ReceiptStore.addReceiptMember(claim);
  await expect(ReceiptStore.addReceiptMember(claim)).rejects.toMatchObject({
    message: "This receipt has already been used.",
    code: undefined,
  });

  expect(server.received("addReceiptMember")[0]).toEqual({
    input: {
      restaurantId: "274",
      receiptNumber: "1000001",
      transactionDateTime: "2024-03-05T09:05:07",
      total: "$12.50",
      token: claim.token,
    },
    useEnterprise: true,
    platform: "android",
  });
  await Promise.all([MemberStore.loadProfile(), TransactionStore.loadTransactions()]);
  const [newest] = TransactionStore.transactions;
  expect(newest).toMatchObject({ description: "Receipt", price: 1250 });
  expect(newest?.points).toBeGreaterThan(0);
  expect(MemberStore.profile?.balances.points).toBeCloseTo(pointsBefore + newest!.points);
});

test("a claim whose answer was lost counts when its points have come", async () => {
  const { server, stores } = await openTestApp({ member: "mia@example.com" });
  server.answerNext("addReceiptMember", { cutOff: true });
  await stores.ReceiptStore.addReceiptMember(claim);
  expect(stores.MemberStore.profile?.balances.points).toBe(43.75);
});

test("a claim whose points came after its failure counts at the next try, and only then", async () => {
  const { server, stores } = await openTestApp({ member: "mia@example.com" });
  const { MemberStore, ReceiptStore } = stores;
  server.answerNext("addReceiptMember", { cutOff: true });
  // Each load asks twice.
  for (const _ of [1, 2]) server.answerNext("getProfile", { unreachable: true });
  await expect(ReceiptStore.addReceiptMember(claim)).rejects.toThrow("We couldn’t reach Ardel’s.");
  await when(() => MemberStore.profile?.balances.points === 43.75);

  await ReceiptStore.addReceiptMember(claim);
  await expect(ReceiptStore.addReceiptMember(claim)).rejects.toThrow("already been used");
});

test.each([
  {
    kind: "an unknown receipt",
    answer: { errors: [{ message: "No such receipt", extensions: { code: "TRANSACTION_ERROR" } }] },
    error: { message: "TRANSACTION_ERROR", code: "TRANSACTION_ERROR" },
  },
  {
    kind: "a lost connection",
    answer: { unreachable: true as const },
    error: {
      message: "We couldn’t reach Ardel’s. Please check your connection and try again.",
      code: undefined,
    },
  },
])("$kind fails with $error.message", async ({ answer, error }) => {
  const { server, stores } = await openTestApp({ member: "mia@example.com" });
  server.answerNext("addReceiptMember", answer);
  await expect(stores.ReceiptStore.addReceiptMember(claim)).rejects.toMatchObject(error);
  jest.restoreAllMocks();
});

test("without reCAPTCHA the server decides whether it takes the claim", async () => {
  const { server, stores } = await openTestApp({ member: "mia@example.com" });
  const { token: _, useEnterprise: __, platform: ___, ...receipt } = claim;
  await expect(stores.ReceiptStore.addReceipt(receipt)).rejects.toMatchObject({
    message: "Please update the app to claim points.",
    code: undefined,
  });
  server.answerNext("addReceipt", { data: { addReceipt: true } });
  await stores.ReceiptStore.addReceipt(receipt);
  expect(server.received("addReceipt")[1]).toEqual({
    input: {
      restaurantId: "274",
      receiptNumber: "1000001",
      transactionDateTime: "2024-03-05T09:05:07",
      total: "$12.50",
    },
  });
});
