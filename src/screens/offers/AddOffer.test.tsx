import { act, screen, waitFor } from "@testing-library/react-native";
import { Alert } from "react-native";
import { OFFER_TYPES } from "@/constants";
import { navigationService } from "@/navigation/navigationService";
import { openTestScreens } from "../../../testing/openTestScreens";
import { arriveAt, fillIn, goBack, goTo, press } from "../../../testing/steps";

const { getCurrentParams, getCurrentRoute } = navigationService;

async function openAddOffer(navigateToCart: boolean) {
  const app = await openTestScreens({ member: "mia@example.com" });
  await goTo("AddOffer", { navigateToCart });
  expect(await screen.findByRole("button", { name: "Add code" })).toBeDisabled();
  return app;
}

async function addCode(code: string): Promise<void> {
  await fillIn({ "Promo code": code });
  await press("Add code");
}

test.each([
  { code: "FLAME10", fromCart: true, route: "CartSheet", applied: "tenPercent", back: "Home" },
  {
    code: "FLAME10",
    fromCart: false,
    route: "Offers",
    applied: "tenPercent",
    params: { wasOfferUnlocked: true },
    back: "Home",
  },
  {
    code: "BURGER8",
    fromCart: true,
    route: "OfferDetail",
    params: { wasOfferUnlocked: true, navigateToCart: true },
    back: "CartSheet",
  },
])("$code leads to $route, and from there back to $back", async ({ code, fromCart, ...leads }) => {
  const { route, params, applied, back } = leads;
  const { stores } = await openAddOffer(fromCart);
  await addCode(code);
  await arriveAt(route);
  expect(getCurrentParams()).toEqual(params);
  expect(stores.CartStore.offer?.hash).toBe(applied);

  await waitFor(() => expect(screen.queryByLabelText("Promo code")).toBeNull());
  await goBack();
  await arriveAt(back);
});

test("an unknown code is refused until it is changed, and the back key returns to the cart", async () => {
  await openAddOffer(true);
  await addCode("NOPE");
  await screen.findByText("Enter a valid promo code");
  await fillIn({ "Promo code": "NOP" });
  await waitFor(() => expect(screen.queryByText("Enter a valid promo code")).toBeNull());

  await goBack();
  await arriveAt("CartSheet");
});

test("a good code isn't called wrong when it couldn't be checked, and is taken at the next try", async () => {
  const { server, stores } = await openAddOffer(false);
  server.answerNext("getOffers", { errors: [{ message: "Down" }] });
  await addCode("FLAME10");
  await screen.findByText("We couldn't add your promo code. Please try again.");
  await press("Add code");
  await waitFor(() => expect(stores.CartStore.offer?.hash).toBe("tenPercent"));
});

test("a code for another kind of order says so, and leaves the order its offer", async () => {
  const { stores } = await openAddOffer(false);
  await addCode("FLAME10");
  await arriveAt("Offers");
  await goTo("AddOffer");
  await addCode("PARTY20");
  await screen.findByText("This promo code is for another kind of order");
  expect(stores.CartStore.offer?.hash).toBe("tenPercent");
  expect(getCurrentRoute()).toBe("AddOffer");
});

test("a code for the restaurant's counter shows what to scan there, and takes nothing off the order", async () => {
  const { server, stores } = await openAddOffer(false);
  server.world.offers.find(({ promoCode }) => promoCode === "FLAME10")!.type = OFFER_TYPES.RESTAURANT;
  await addCode("FLAME10");
  await screen.findByText("Scan in restaurant to redeem");
  expect(stores.CartStore.offer).toBeNull();
});

test("a code that doesn't say where it is redeemed takes its discount off the order, which can be undone and redone", async () => {
  const { server, stores } = await openAddOffer(false);
  server.world.offers.find(({ promoCode }) => promoCode === "FLAME10")!.type = 0;
  await addCode("FLAME10");
  await waitFor(() => expect(stores.CartStore.offer?.hash).toBe("tenPercent"));

  const offer = stores.CartStore.offer!;
  for (const { label, applied } of [
    { label: "Remove offer from order", applied: null },
    { label: "Apply to order", applied: offer.id },
  ]) {
    await act(() => stores.OfferStore.view(offer));
    await goTo("OfferDetail");
    await press(label);
    await waitFor(() => expect(stores.CartStore.offerId).toBe(applied));
  }
});

test.each([
  { answer: "Keep the better one", applied: "welcome" },
  { answer: "Use the new one", applied: "tenPercent" },
])("a code that takes less off than the order's offer asks first: $answer", async ({ answer, applied }) => {
  const alert = jest.spyOn(Alert, "alert").mockClear();
  const { stores } = await openAddOffer(false);
  const { CartStore, MenuStore, OfferStore } = stores;
  await act(async () => {
    await OfferStore.loadOffers();
    CartStore.addOrderItem({ product: `${MenuStore.menu?.id}-1000401`, quantity: 2 });
    CartStore.updateOffer(OfferStore.getOfferByHash("welcome")!);
  });
  await addCode("FLAME10");
  await waitFor(() => expect(alert).toHaveBeenCalled());
  const [, text, buttons] = alert.mock.lastCall!;
  expect(text).toBe(
    "“$5 off your order” takes $5.00 off it, “10% off” only $2.59. An order takes one offer.",
  );
  await act(async () => buttons?.find((button) => button.text === answer)?.onPress?.());
  await arriveAt("Offers");
  expect(CartStore.offer?.hash).toBe(applied);
});

test("a code replaces without a question an offer that the order is too small for", async () => {
  const alert = jest.spyOn(Alert, "alert").mockClear();
  const { stores } = await openAddOffer(false);
  const { CartStore, MenuStore, OfferStore } = stores;
  await act(async () => {
    await OfferStore.loadOffers();
    CartStore.addOrderItem({ product: `${MenuStore.menu?.id}-1000401` });
    CartStore.updateOffer(OfferStore.getOfferByHash("welcome")!);
  });
  await addCode("FLAME10");
  await waitFor(() => expect(CartStore.offer?.hash).toBe("tenPercent"));
  expect(alert).not.toHaveBeenCalled();
});
