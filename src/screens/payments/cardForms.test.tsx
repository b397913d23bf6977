/*
 * Drives the card and gift card forms through the rendered screens and a test server, from typing
 * to the state of the cart. The tests cover what is kept of a card, how a failed attempt can be
 * repeated, and where the caret lands when a field rewrites its text. The caret tests send text
 * and selection events by hand, because their order is what is being tested. Each test opens its
 * own screens, and spies are undone after each one.
 */
import AsyncStorage from "@react-native-async-storage/async-storage";
import { fireEvent, screen, waitFor } from "@testing-library/react-native";
import { getSnapshot } from "mobx-state-tree";
import { AdyenPayment } from "@/platform/payments/standIn";
import { analytics } from "@/services/analytics";
import { watchLog } from "@/services/logger";
import { addGiftCard, openTestPayments } from "../../../testing/openTestPayments";
import { openTestScreens } from "../../../testing/openTestScreens";
import { fillIn, goTo, press } from "../../../testing/steps";

/**
 * The space after the code is deliberate: the first test expects the field to hold "9273" without
 * it.
 */
const AMEX = {
  "Credit Card Number": "371111111111114",
  "EXP. Date": "0330",
  CID: "9273 ",
  "Cardholder Name": "Mia Example",
};

/**
 * Takes one or more "-input" endings, as in "creditCardNumber-input", and leaves out an element
 * whose id is the bare name.
 */
const input = (name: string) => screen.getByTestId(new RegExp(`^${name}(-input)+$`));

// Spies replace methods on shared objects, so one left in place would carry over into the next
// test.
afterEach(() => jest.restoreAllMocks());

async function openCardForm() {
  const checkout = await openTestPayments();
  await press("Credit/debit card");
  await screen.findByText("Cardholder Name");
  return checkout;
}

test("a new card pays and is stored, and its number and code are nowhere to be read", async () => {
  // Gathers each log line and later a snapshot of the stores, to be searched as one text at the
  // end.
  const written: unknown[] = [];
  const stopWatching = watchLog((line) => written.push(line));
  const track = jest.spyOn(analytics, "track");
  const { mia, server, stores } = await openCardForm();
  await fillIn(AMEX);
  expect(screen.getByLabelText("CID")).toHaveProp("value", "9273");
  expect(screen.getByLabelText("CID")).toHaveProp("secureTextEntry", true);
  await press("Save card for future purchases", "switch");
  await press("SAVE");
  await screen.findByRole("radio", { name: "Ending 1114, Card saved on checkout", checked: true });
  // Taken before the order is placed, while the cart still holds the new card.
  written.push(getSnapshot(stores));

  await press("Confirm");
  await screen.findByText("Get excited");
  stopWatching();
  expect(mia.cards.at(-1)).toMatchObject({
    brand: "amex",
    lastFour: "1114",
    expiryMonth: "03",
    expiryYear: "30",
  });
  // The event is sent whenever the checkout gains focus: once on opening, and once on coming back
  // from the card form.
  expect(track.mock.calls.filter(([event]) => event === "Checkout Started")).toHaveLength(2);

  const kept = await AsyncStorage.multiGet(await AsyncStorage.getAllKeys());
  const everything = JSON.stringify([written, kept, track.mock.calls, server.received("CreateOrder")]);
  // Shows that the gathered text really includes the card. Otherwise the next check could pass on
  // an empty collection.
  expect(everything).toContain('"lastFour":"1114"');
  // Looks for the first eight digits with or without the space after the fourth. The code is
  // matched between quotes, so 9273 inside a longer number doesn't count, and the optional
  // backslash finds it in JSON nested within a string.
  expect(everything).not.toMatch(/3711 ?1111|"9273\\?"/);
});

test("the card form says what is missing, and keeps a card that couldn't be encrypted", async () => {
  const { stores } = await openCardForm();
  await press("SAVE");
  for (const message of [
    "Card number is required",
    "Expiry Date is required",
    "required",
    "Name is required",
  ]) {
    expect(await screen.findByText(message)).toBeOnTheScreen();
  }

  // Only the first encryption fails. The second SAVE follows without any retyping, so it succeeds
  // only if the form has kept its values and its button still works after the error.
  jest.spyOn(AdyenPayment, "encryptCard").mockRejectedValueOnce(new Error("No key"));
  await fillIn(AMEX);
  await press("SAVE");
  await screen.findByText(/There was an error with the payment details/);
  expect(stores.CartStore.payment.creditCard).toBeUndefined();
  await press("SAVE");
  await screen.findByRole("radio", { name: "Ending 1114", checked: true });
});

test("on a phone, which reports the caret late, digits can be corrected anywhere", async () => {
  await openCardForm();
  // "|" is the caret.
  const edits = [
    ["creditCardExpiryDate", "1|", "12", "12/|"],
    ["creditCardExpiryDate", "12/|", "12", "1|"],
    ["creditCardExpiryDate", "12|/27", "1/27", "1|2/7"],
    ["creditCardExpiryDate", "1|2/30", "2/30", "|23/0"],
    ["creditCardNumber", "4111 |2222 3", "41112222 3", "411|2 2223"],
    ["creditCardNumber", "4111| 2222", "41119 2222", "4111 9|222 2"],
    ["creditCardNumber", "41|11", "41x11", "41|11"],
  ] as const;
  for (const [name, before, typed, after] of edits) {
    await fireEvent.changeText(input(name), "");
    await fireEvent.changeText(input(name), before.replace("|", ""));
    // The marker's index is the caret's position once the marker is removed: "41|11" gives 2.
    const caret = before.indexOf("|");
    await fireEvent(input(name), "selectionChange", {
      nativeEvent: { selection: { start: caret, end: caret } },
    });
    // No selection event follows this change, just as on a phone that reports late. The field has
    // to work out the new caret from the old one and the two texts.
    await fireEvent.changeText(input(name), typed);
    const { value, selection } = input(name).props;
    expect(`${value.slice(0, selection.end)}|${value.slice(selection.end)}`).toBe(after);
  }
});

// "330" becomes 03/30 because no month starts with 3, and "122030" keeps only the last two digits
// of its year.
test.each([
  { name: "creditCardExpiryDate", keys: "1230", text: "12/30" },
  { name: "creditCardExpiryDate", keys: "330", text: "03/30" },
  { name: "creditCardExpiryDate", keys: "122030", text: "12/30" },
  { name: "creditCardNumber", keys: "5123456789012346", text: "5123 4567 8901 2346" },
])(
  "typing $keys so quickly that Android drops each rewrite leaves the caret at the end",
  async ({ name, keys, text }) => {
    await openCardForm();
    // Each step sends the bare keys, as if the field's own formatting had never reached the phone.
    // For "1230" the third text is "123", not "12/3".
    for (let end = 1; end <= keys.length; end++) {
      await fireEvent.changeText(input(name), keys.slice(0, end));
      const { value, selection } = input(name).props;
      expect(selection.end).toBe(value.length);
      // Reports the caret as the phone sees it, in the unformatted text: 3 after "123", although
      // "12/3" has four characters. The next step fails if the field trusts that position.
      await fireEvent(input(name), "selectionChange", { nativeEvent: { selection: { start: end, end } } });
    }
    expect(input(name)).toHaveProp("value", text);
  },
);

test("a gift card that is unknown or couldn't be looked up can be tried again at once", async () => {
  const { server, stores } = await openTestPayments();
  // Answers are queued before the form is sent. After the failed lookup the button is pressed
  // again with the same entries, and this time the server can say that the card is unknown.
  server.answerNext("getGiftCard", { unreachable: true });
  server.answerNext("getGiftCard", { unreachable: true });
  await addGiftCard("ard 1000001", "9999 ");
  await screen.findByText(/a problem occurred whilst verifying/);
  await press("ADD GIFT CARD");
  await screen.findByText(/The gift card details you entered are invalid/);
  expect(stores.CartStore.paymentTypes).toEqual([]);
});

test("the forms outside the sheet add a card with a hidden code, and a gift card", async () => {
  const { stores } = await openTestScreens({ member: "mia@example.com" });
  await goTo("AddPaymentMethod");
  await fillIn({
    "Card number": "4111111111111111",
    "Exp. Date": "0335",
    CVV: "737",
    "Cardholder name": "Mia",
  });
  await press("Save card for future purchases", "switch");
  expect(screen.getByLabelText("CVV")).toHaveProp("secureTextEntry", true);
  await press("SAVE");
  expect(stores.CartStore.payment).toMatchObject({ newCard: { brand: "visa" }, storePaymentMethod: true });

  await press("Menu", "tab");
  await goTo("App", {
    screen: "Main",
    params: { screen: "MenuTab", params: { screen: "AddGiftCard" } },
  });
  await fillIn({ "Card Number": "ard1000001", "Verification code": "1111" });
  await press("Add Gift Card");
  // The match is exact, so the card added in the first half is no longer among the payment types.
  await waitFor(() => expect(stores.CartStore.paymentTypes).toEqual(["GIFT_CARD"]));
});
