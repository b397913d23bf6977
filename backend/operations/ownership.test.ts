/*
 * Makes sure that a signed-in member can't read or change what belongs to another, and that a
 * catering order can be cancelled only in time. In the table, Noah sends operations that carry
 * Mia's address or ids, and Mia must come out unchanged. The last test sets the clock itself and
 * cancels two parties on either side of the limit. Both tests reset the world first, so neither
 * depends on the other.
 */
import { askServer } from "../../testing/askServer";
import { type LocalServer, startServer } from "../server";
import type { Member } from "../world/members";

let server: LocalServer;
beforeAll(async () => {
  server = await startServer({ print: () => {} });
});
afterAll(() => server.close());

/**
 * Mia's own details fill these inputs, so the requests look like hers in everything but the member
 * who sends them.
 */
const asker = `email: "mia@example.com", familyName: "Example", givenName: "Mia"`;
const problem = `${asker}, orderIssue: "Other", message: "Mine!"`;

// The operations are functions because the table is read before the server runs, when there is no
// Mia yet to take ids from.
test.each<{ what: string; operation: (mia: Member) => string; answer: object }>([
  {
    what: "orders",
    operation: () => `query { orders(email: "mia@example.com") { id } }`,
    answer: { data: { orders: [] } },
  },
  {
    what: "party",
    operation: ({ orders }) =>
      `mutation { cancelCateringOrder(input: { orderUuid: "${orders[0]?.id}" }) { success } }`,
    answer: { data: { cancelCateringOrder: { success: false } } },
  },
  {
    what: "refund",
    operation: ({ orders }) => `mutation {
      refundOrder(input: { ${problem}, orderId: "${orders[0]?.id}", refundType: "VOUCHER" }) { success }
    }`,
    answer: { data: { refundOrder: { success: false } } },
  },
  {
    what: "order, for the support desk",
    operation: ({ orders }) =>
      `mutation { createTicket(input: { ${problem}, orderId: "${orders[0]?.id}" }) { success } }`,
    answer: { data: { createTicket: { success: false } } },
  },
  {
    what: "card",
    operation: ({ cards }) => `mutation {
      removeRecurringPaymentMethod(input: { recurringDetailReference: "${cards[0]?.id}" }) { success }
    }`,
    answer: { data: { removeRecurringPaymentMethod: { success: false } } },
  },
  {
    what: "e-mail address",
    // The address differs from Mia's by a capital and is well formed, so the refusal shows that
    // capitals don't make it a new one.
    operation: () => `mutation { updateProfile(input: { email: "Mia@example.com" }) { email } }`,
    answer: { errors: [{ extensions: { code: "VALIDATION_ERROR" } }] },
  },
])("nobody gets at another member's $what", async ({ operation, answer }) => {
  server.reset();
  const [mia, noah] = server.world.members;
  // Gives the party row an order that really is catering, so it isn't refused merely for its type.
  mia!.orders[0]!.orderType = "CATERING";
  // A deep copy, since a plain reference would change along with Mia and the comparison would
  // prove nothing.
  const before = structuredClone(mia);
  expect(await askServer(server, operation(mia!), {}, { member: noah })).toMatchObject(answer);
  expect(mia).toEqual(before);
});

test("a party can be called off until the kitchen has bought for it, and is paid back", async () => {
  server.reset();
  server.setClock(new Date("2026-03-05T02:00:00Z"));
  const [mia] = server.world.members;
  const party = { ...mia!.orders[0]!, orderType: "CATERING" } as const;
  // An order keeps its total in dollars but its split in cents, hence the factor of 100.
  const orderTotalSplitArray = [{ paymentType: "LOYALTY", orderTotal: party.orderTotal! * 100 }];
  // The clock says 02:00 on 5 March. The first party is 23 hours and 59 minutes away and too late
  // to cancel, the second exactly 24 hours, which is still allowed.
  mia!.orders = [
    { ...party, id: "soon", pickupTime: "2026-03-06T01:59:00Z" },
    { ...party, id: "later", pickupTime: "2026-03-06T02:00:00Z", orderTotalSplitArray },
  ];
  const cancel = async (orderUuid: string) => {
    const operation = `mutation { cancelCateringOrder(input: { orderUuid: "${orderUuid}" }) { success } }`;
    const { data } = await askServer(server, operation, {}, { member: mia });
    return data.cancelCateringOrder.success;
  };
  expect([await cancel("soon"), await cancel("later")]).toEqual([false, true]);
  expect(mia!.orders.map(({ id }) => id)).toEqual(["soon"]);
  // The points that paid come back one for each dollar, and the cancelled party has left the list.
  expect(mia!.balances.points).toBeCloseTo(42.5 + party.orderTotal!);
});
