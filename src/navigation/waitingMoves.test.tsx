/*
 * Checks when a move has to wait and when it is carried out: one sent by a covered screen or from
 * another tab, and one that a message or link asks for during a payment. The first tests dispatch
 * as a particular screen through `takeScreen`. The others bring an order or a wallet to a certain
 * point, ask for a route, and then look at which screen is in front before and after the payment
 * ends.
 */
import {
  CommonActions,
  type NavigationAction,
  type NavigationState,
  type PartialState,
  StackActions,
} from "@react-navigation/native";
import { act, screen, waitFor } from "@testing-library/react-native";
import { paymentStandIn } from "@/platform/payments/standIn";
import { openTestCheckout } from "../../testing/openTestCheckout";
import { drawWithStores, openTestScreens } from "../../testing/openTestScreens";
import { arriveAt, choose, goBack, goTo, press } from "../../testing/steps";
import { navigationService } from "./navigationService";
import { handleDeepLinkUrl } from "./useHandleDeepLink";

const { getCurrentRoute } = navigationService;

/** Mia's order is on its way. */
async function openPayment() {
  const { stores } = await openTestScreens({ member: "mia@example.com" });
  // Marks the suggestions as shown, or the cart would open them on top of itself.
  stores.CartStore.updateUpsellModalShown();
  await goTo("CartSheet");
  await act(() => stores.OrderStore.setStatus("PROCESSING"));
  return stores;
}

/** Lets the screen in front move later, as after an `await`. */
function takeScreen() {
  const { current } = navigationService.getNavigationRef()!;
  // Both keys are read now, while the screen is in front. The function given back keeps them and
  // so speaks for that screen after another has covered it.
  const source = current!.getCurrentRoute()!.key;
  const target = findStack(source, current!.getRootState());
  return (action: NavigationAction) => act(() => current!.dispatch({ ...action, source, target }));
}

/**
 * Gives the key of the stack that directly holds the route, searching inner states depth first, or
 * undefined if none does.
 */
function findStack(key: string, state?: NavigationState | PartialState<NavigationState>): string | undefined {
  if (state?.routes.some((route) => route.key === key)) return state.key;
  return state?.routes.map((route) => findStack(key, route.state)).find(Boolean);
}

test.each([
  { isClosed: false, end: "Offers" },
  { isClosed: true, end: "Home" },
])("a covered screen moves on once it is seen again; closed before: $isClosed", async ({ isClosed, end }) => {
  await openTestScreens();
  await goTo("AddReceipt");
  const dispatch = takeScreen();
  await goTo("RestaurantFinder");
  // Sent by AddReceipt, which RestaurantFinder covers by now, so nothing may change yet.
  await dispatch(CommonActions.navigate("Offers"));
  expect(getCurrentRoute()).toBe("RestaurantFinder");

  // The pop also comes from AddReceipt and closes it beneath RestaurantFinder. Its waiting move to
  // Offers goes with it, so going back ends on Home rather than Offers.
  if (isClosed) await dispatch(StackActions.pop());
  await goBack();
  expect(getCurrentRoute()).toBe(end);
});

test("a screen of another tab doesn't bring its tab to the front", async () => {
  await openTestScreens();
  // Taken on Home, so the later move belongs to the home tab and shows only once that tab is in
  // front again.
  const dispatch = takeScreen();
  await goTo("MoreTab");
  await dispatch(CommonActions.navigate("Offers"));
  expect(getCurrentRoute()).toBe("More");
  await goTo("HomeTab");
  expect(getCurrentRoute()).toBe("Offers");
});

test("what is opened during a payment follows in turn, once a refusal has been read", async () => {
  const { OrderStore } = await openPayment();
  await goTo("Offers");
  await goTo("OrderSettingsSheet");
  // The refusal alone frees nothing: the cart stays until the error is dismissed. Then both routes
  // open in the order they were asked for, which leaves Offers under the sheet.
  await act(() => OrderStore.handlePaymentError({ message: "Declined" }));
  expect(getCurrentRoute()).toBe("CartSheet");

  await act(() => OrderStore.dismissPaymentError());
  await arriveAt("OrderSettingsSheet");
  await goBack();
  expect(getCurrentRoute()).toBe("Offers");
});

test("an invitation that waited asks a member to sign in whose session has ended meanwhile", async () => {
  const stores = await openPayment();
  const link = "https://ardel.test/group-join?group=7f3a";
  // Not awaited, because it ends only after the status changes further down; waiting here would
  // hang the test.
  handleDeepLinkUrl(navigationService.getNavigationRef()!, link, stores);
  await waitFor(() => expect(stores.MemberStore.loading).toBe(false));
  await act(() => stores.AuthStore.signOut());
  await act(() => stores.clearSessionData());
  // Ends the wait of the invitation. It loads the profile only now, finds a guest and opens Login
  // instead of Join.
  await act(() => stores.OrderStore.setStatus("NEW"));
  await arriveAt("Login");
});

/** Mia is at the payment, in the cart's sheet. */
async function openPayments() {
  const { mia, server, stores } = await openTestCheckout();
  // Emptied so that a test can count the orders it places itself.
  mia.orders = [];
  stores.CartStore.updateUpsellModalShown();
  await drawWithStores(stores);
  await goTo("CartSheet");
  await press("Checkout");
  await screen.findByRole("radio", { name: "Google Pay" });
  return { mia, server, stores };
}

test("a message that is tapped while the wallet is open doesn't take the payment from it", async () => {
  const { mia } = await openPayments();
  await choose("Google Pay");
  await press("Confirm");
  await goTo("RestaurantFinder");
  await act(() => paymentStandIn.press("Pay"));

  await screen.findByText("Get excited");
  // Exactly one: the waiting move has neither stopped the order nor caused a second.
  expect(mia.orders).toHaveLength(1);
  await press("Close");
  await arriveAt("RestaurantFinder");
});

test("one that is tapped after the payment was closed doesn't wait for its wallet", async () => {
  await openPayments();
  await choose("Google Pay");
  await press("Confirm");
  // Leaves the payment with the wallet still unanswered; the next move has to open at once all the
  // same.
  await goBack();
  await goTo("RestaurantFinder");
  expect(getCurrentRoute()).toBe("RestaurantFinder");
});

test("one that is tapped while an order is on its way waits for the confirmation, though the session ends", async () => {
  const { server, stores } = await openPayments();
  await choose(/Ending 1111/);
  // Set before the press, so that the order's request is held. Awaiting `asked` makes sure that it
  // is under way when the session ends.
  const placed = server.holdNext("CreateOrder");
  await press("Confirm");
  await act(() => placed.asked);
  await goTo("RestaurantFinder");
  await act(() => stores.loseSession());
  placed.release();

  await screen.findByText("Get excited");
  // The screen is expected not to change, so there is nothing to wait for. A check made at once
  // could pass before a late move.
  await act(() => new Promise((resolve) => setTimeout(resolve, 500)));
  expect(getCurrentRoute()).toBe("CartSheet");
  await press("Close");
  await arriveAt("RestaurantFinder");
});
