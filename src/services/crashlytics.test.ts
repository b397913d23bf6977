import { types } from "mobx-state-tree";
import { crashReporter, crashReportStandIn } from "@/platform/crashReports/standIn";
import { Payment, StoredPaymentMethod } from "@/stores/payment/Payment";
import { crashlytics } from "./crashlytics";
import { anonymize } from "./getCrashlyticsSafeObject";
import { type LogLine, watchLog } from "./logger";

const log: LogLine[] = [];
watchLog((line) => log.push(line));

afterEach(() => {
  jest.restoreAllMocks();
  // Empties the array in place, since the watcher goes on pushing to this same one.
  log.length = 0;
});

/** Stores as far as a crash report tells of them. */
const Stores = types.model({
  CartStore: types.model({
    cartId: types.string,
    notes: "",
    loading: false,
    loyaltyPointsToRedeem: 0,
    payment: Payment,
  }),
  OrderingContextStore: types.model({ restaurantId: types.string }),
  PaymentStore: types.model({ storedPaymentMethods: types.array(StoredPaymentMethod) }),
});

const restaurant = { id: "274", name: "Bondi", formattedAddress: "1 Beach Road, Bondi" };
/**
 * Knows a single restaurant, the one whose id the ordering context holds below.
 */
const RestaurantStore = { getRestaurantById: (id: string) => (id === "274" ? restaurant : undefined) };

test("a crash report tells of the cart, but not with what it is paid", async () => {
  // The cart is made inside a tree with its neighbours because it holds no restaurant id itself:
  // that stands in `OrderingContextStore`. Payment details that must not get out mostly begin with
  // "secret", which makes a leak easy to spot.
  const { CartStore } = Stores.create({
    CartStore: {
      cartId: "cart-1",
      notes: "No onions",
      loyaltyPointsToRedeem: 12,
      payment: {
        errorMessage: "Card declined",
        storePaymentMethod: true,
        useNewCreditCard: true,
        creditCard: {
          id: "credit-card",
          brand: "secret brand",
          lastFour: "secret 1111",
          expiryMonth: "secret 12",
          expiryYear: "secret 30",
          name: "secret holder",
          encryptedCardNumber: "secret number",
          encryptedExpiryMonth: "secret month",
          encryptedExpiryYear: "secret year",
          encryptedSecurityCode: "secret code",
          browserInfo: { userAgent: "secret browser" },
          riskData: { device: "secret device" },
        },
        giftCard: {
          balance: 50,
          cardNumber: "secret gift card",
          verificationCode: "secret verification",
          expiryDate: null,
        },
        alternativePaymentMethod: { type: "secret wallet", token: "secret token" },
        paymentMethod: "secret stored card",
      },
    },
    OrderingContextStore: { restaurantId: "274" },
    PaymentStore: {
      storedPaymentMethods: [
        {
          id: "secret stored card",
          brand: "visa",
          name: "Mia",
          lastFour: "1",
          expiryMonth: "1",
          expiryYear: "30",
        },
      ],
    },
  });

  await crashlytics.setCurrentCart(CartStore, RestaurantStore);

  // Compares the whole record, so one attribute too many fails the test. The gift card's balance
  // and the points to redeem are missing here too, not just the card's details.
  expect(crashReportStandIn.attributes).toEqual({
    "cart.cartId": "cart-1",
    "cart.notes": "No onions",
    "cart.payment.errorMessage": "Card declined",
    "cart.restaurant.id": "274",
    "cart.restaurant.name": "Bondi",
    "cart.restaurant.address": "1 Beach Road, Bondi",
  });
  // `setCurrentCart` would log an error and still resolve, so an empty log shows that nothing went
  // wrong on the way.
  expect(log).toEqual([]);
});

test("a crash report tells who was signed in and which API operation ran", async () => {
  await crashlytics.setUser("member-1");
  // Only the operation's name is reported, "getMenu", and not the text of the query.
  await crashlytics.setCurrentApiCall("query getMenu { menu { id } }");
  expect(crashReportStandIn).toMatchObject({
    userId: "member-1",
    attributes: { "api.query": "getMenu" },
    log: ["setCurrentApiCall: getMenu"],
  });

  // Without an id the member is cleared, which the reporter holds as an empty text.
  await crashlytics.setUser();
  // An operation without a name is reported as "unnamed", so the name of the call before doesn't
  // linger.
  await crashlytics.setCurrentApiCall("mutation { deleteAccount { success } }");
  expect(crashReportStandIn).toMatchObject({ userId: "", attributes: { "api.query": "unnamed" } });
});

test("a broken crash reporter holds nobody up", async () => {
  const error = new Error("No disk");
  jest.spyOn(crashReporter, "setAttributes").mockRejectedValue(error);
  jest.spyOn(crashReporter, "setUserId").mockRejectedValue(error);

  // These awaits are part of the test: a rejection that got through would fail it here.
  await crashlytics.setCurrentApiCall("query getMenu { menu { id } }");
  await crashlytics.setUser("member-1");
  // Has neither a parent tree nor a cart's fields, so gathering its attributes fails.
  const detachedCart = types.model({}).create();
  await crashlytics.setCurrentCart(detachedCart, RestaurantStore);

  // One line for each call, in their order. The first two carry the reporter's own error.
  expect(log).toMatchObject([
    { level: "error", message: "Crashlytics: unable to set current api request", data: { error } },
    { message: "Crashlytics: unable to set current user", data: { error } },
    { message: "Crashlytics: unable to set current cart" },
  ]);
});

test("values can be hidden by part of their key", () => {
  const record = { "cart.notes": "No onions", "cart.cartId": "cart-1" };

  // "notes" is only a part of "cart.notes", and that is enough to hide the value. The key itself
  // stays.
  expect(anonymize(record, ["notes"])).toEqual({ "cart.notes": "***", "cart.cartId": "cart-1" });
  // With nothing to hide, the same object comes back and not a copy.
  expect(anonymize(record, [])).toBe(record);
});
