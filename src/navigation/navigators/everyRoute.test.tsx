/*
 * Walks through every route name as a push message would open it, once as a guest and once as a
 * member, and checks the screen, the way back and the cart. `OUTCOMES` says where each route
 * should lead; the test turns a row into one expected object and compares it with what
 * `describeScreen` reads from the drawn app. All rows of a run share one app and one set of
 * stores, so each route has to end on Home with the cart unchanged before the next one starts.
 */
import { act, screen, waitFor } from "@testing-library/react-native";
import { getSnapshot } from "mobx-state-tree";
import { useRef } from "react";
import type { RouteName, SheetRouteName } from "@/constants";
import { type NavigationHandle, navigationService } from "@/navigation/navigationService";
import { pushStandIn } from "@/platform/push/standIn";
import { useMessaging } from "@/services/messaging";
import { useRootStore } from "@/stores/RootStoreContext";
import { openTestOrder } from "../../../testing/openTestOrder";
import { drawWithStores } from "../../../testing/openTestScreens";
import { goBack } from "../../../testing/steps";
import type { ScreenStack } from "./createStack";
import type { GroupOrderStack } from "./GroupOrderStack";
import { Navigator } from "./Navigator";
import type { RootStackNavigator } from "./RootStackNavigator";
import type * as tabStacks from "./tabStacks";

// The library's own stand-in never reports that a sheet has slid away, so a closed one would stay in sight.
jest.mock("@gorhom/bottom-sheet", () => {
  // Required in here, since Jest lifts `jest.mock` above the imports and its factory can't use
  // what they bring.
  const library = require("@gorhom/bottom-sheet/mock");
  class BottomSheet extends library.default {
    /**
     * A field of the instance hides the inherited `close`. It calls `onClose` in the same step,
     * with no slide to wait for.
     */
    close = () => this.props.onClose?.();
  }
  // `default` comes after the spread, or the library's own class would replace this one. The other
  // exports stay as the library has them.
  return { __esModule: true, ...library, default: BottomSheet };
});

type Route = RouteName | SheetRouteName;
/** Where the user ends up, unless that is the route itself, and a text that they read there. */
type Outcome = { on?: Route; reads: string | RegExp };

type Stack = typeof RootStackNavigator | typeof GroupOrderStack | (typeof tabStacks)[keyof typeof tabStacks];
/**
 * `Stack` is a plain union and no type parameter, so the condition isn't applied member by member:
 * the whole union has to match `ScreenStack` at once.
 */
type HeldRoute = Stack extends ScreenStack<infer Name> ? Name : never;
/**
 * Sheets and tabs count as having a screen by their names alone; only the other routes are looked
 * up in the stacks.
 */
type RouteWithScreen = HeldRoute | SheetRouteName | `${string}Tab`;

const HOME: Outcome = { on: "Home", reads: "Find your feed" };
const MENU: Outcome = { on: "Menu", reads: "What's hot" };
/**
 * The keys are the values of `who` in the test's table, which picks one of the two with
 * `row[who]`.
 */
const ORDERS: Record<"guest" | "member", Outcome> = {
  guest: { on: "PastOrders", reads: "Sign in to see your orders." },
  member: { on: "PastOrders", reads: "Previous orders" },
};
/**
 * Either text will do, so one row serves guest and member. The anchors keep a longer text that
 * merely contains one of them from passing.
 */
const PERKS: Outcome = { on: "Perks", reads: /^(Join Zesta-Perks|Scan in restaurant to earn points)$/ };
const MORE: Outcome = { on: "More", reads: "Find a Restaurant" };
const SIGN_IN: Outcome = { on: "Login", reads: "Browse our menu" };
const NOTIFICATIONS: Outcome = { on: "PushNotificationModal", reads: "Maybe later" };

/** From Home, with no product opened and no order placed. A screen that goes back leaves the user on its tab. */
const OUTCOMES: {
  /**
   * A new route name without a row fails the type check. So does a row that disagrees with the
   * stacks: a route that one of them holds can't be given the string, and a route without a
   * screen, such as PerksLogin, can be given nothing else.
   */
  [Name in Route]: Name extends RouteWithScreen
    ? Outcome | { guest: Outcome; member: Outcome }
    : "is in no navigator";
} = {
  Home: HOME,
  HomeTab: HOME,
  Menu: MENU,
  MenuTab: MENU,
  PastOrders: ORDERS,
  PastOrdersTab: ORDERS,
  Perks: PERKS,
  PerksTab: PERKS,
  More: MORE,
  MoreTab: MORE,

  Login: { guest: SIGN_IN, member: HOME },
  LoginFlow: { guest: { reads: "Create account" }, member: NOTIFICATIONS },
  AccountUpdateDetails: { guest: { reads: "You’re signed out" }, member: NOTIFICATIONS },
  PushNotificationModal: NOTIFICATIONS,
  Profile: { guest: SIGN_IN, member: { reads: "mia@example.com" } },
  ProfileEditEmail: { guest: HOME, member: { reads: "Enter email" } },
  ProfileEditFirstName: { guest: HOME, member: { reads: "Enter first name" } },
  ProfileEditLastName: { guest: HOME, member: { reads: "Enter last name" } },
  ProfileEditMobile: { guest: HOME, member: { reads: "Enter mobile" } },
  ProfileEditPostcode: { guest: HOME, member: { reads: "Enter postcode" } },
  CommunicationPreferences: { guest: SIGN_IN, member: { reads: "Ardel's offers and updates" } },
  PaymentMethods: { guest: SIGN_IN, member: { reads: "Ending in 1111" } },
  PaymentMethodDetail: HOME,
  DeleteAccountSheet: { guest: HOME, member: { reads: "Delete anyway" } },

  OrderSetting: { reads: "Order details" },
  OrderSettingsSheet: { reads: "Order details" },
  SetDeliveryAddress: { reads: "Delivery address" },
  RestaurantFinder: { reads: "Use current location" },
  ClosestRestaurants: HOME,
  RestaurantDetails: HOME,

  ProductDetailSheet: HOME,
  MealOptions: MENU,
  CustomiseIngredients: MENU,
  RemoveIngredients: MENU,
  DietaryPreferencesSheet: { reads: "Vegetarian" },
  RecommendationEngineQuiz: { reads: "How many guests?" },
  RecommendationEngineSheet: { reads: "How many guests?" },
  MenuPromotionModal: { reads: "Can’t decide?" },
  AgeGateModal: { reads: "Are you over 18?" },

  // A cart suggests more when it is first opened.
  Cart: { on: "UpsellSheet", reads: "Something extra?" },
  CartSheet: { reads: "Your order" },
  UpsellModal: { reads: "Something extra?" },
  UpsellSheet: { reads: "Something extra?" },
  Payments: { reads: "Payment Method" },
  AddPaymentMethod: { reads: "Cardholder name" },
  AddGiftCard: { reads: "Verification code" },
  OrderConfirmation: HOME,

  GroupOrderSheet: { reads: "Table number" },
  GroupOrderTypeModal: { reads: "Table number" },
  GroupOrderShare: HOME,
  GroupOrderJoinModal: HOME,
  GroupOrderLeaveModal: HOME,
  Join: HOME,

  OrderSummary: ORDERS,
  OrderCompleted: { reads: "We hope everything tastes even better than expected." },
  OrderHelp: { reads: "My order never arrived" },
  OrderHelpSelectOrder: ORDERS,
  OrderHelpSelectOrderItems: ORDERS,
  OrderHelpSelectOrderItemIssue: ORDERS,
  OrderHelpAddNote: ORDERS,
  OrderHelpSelectRefundType: ORDERS,
  OrderHelpConfirmation: ORDERS,

  Offers: { guest: { reads: "Sign in to see your offers." }, member: { reads: "$5 off your order" } },
  OfferDetail: HOME,
  AddOffer: { reads: "Add promo code" },
  PointsStatement: { guest: { reads: "Sign in to see your points." }, member: { reads: "SOUTHBANK" } },
  AddReceipt: { guest: { reads: /^Sign in to claim/ }, member: { reads: "Receipt Details" } },
  ConfirmReceipt: HOME,
  SpinToWin: { guest: SIGN_IN, member: { reads: "Spin to win" } },
  SpinToWinSuccess: HOME,
  SpinToWinLose: HOME,

  Error: { reads: "We’ll be back soon!" },
  WebviewModal: HOME,
  PerksLogin: "is in no navigator",
  ProductDetail: "is in no navigator",
  SpinToWinInfo: "is in no navigator",
};

/**
 * Only "null" needs word borders, as it also stands inside ordinary words such as "annulled".
 */
const MISSING_VALUE = /undefined|\bnull\b|NaN|Invalid Date/;
/** One step out of the screen, and one out of its tab or the cart under it. */
const MOST_STEPS_BACK = 2;
/**
 * In milliseconds, so four minutes. It covers a whole run through the table for one user, not a
 * single route.
 */
const TIMEOUT = 240_000;

/**
 * The hook is given the ref and not the handle, which is still null while this is first drawn.
 * Both have to be mounted together for a message to reach the navigator.
 */
function ScreensWithPush() {
  const navigatorRef = useRef<NavigationHandle>(null);
  useMessaging({ Store: useRootStore(), navigatorRef });
  return <Navigator ref={navigatorRef} />;
}

/**
 * Gives plain values and throws nothing when a text is absent, so `waitFor` can compare again
 * until all of them fit, and a failure shows them side by side.
 */
function describeScreen({ reads }: Outcome) {
  return {
    on: navigationService.getCurrentRoute(),
    isTextShown: screen.queryAllByText(reads).length > 0,
    missingValues: [...screen.queryAllByText(MISSING_VALUE), ...screen.queryAllByLabelText(MISSING_VALUE)]
      .length,
    spinners: [
      ...screen.queryAllByLabelText(/^Loading/),
      ...screen.container.queryAll(({ type }) => type === "ActivityIndicator"),
    ].length,
  };
}

// `as const` keeps `who` as "guest" or "member"; as a mere string it couldn't index a row.
test.each([
  { who: "guest", member: undefined },
  { who: "member", member: "mia@example.com" },
] as const)(
  "whichever route a push message names, a $who sees something sound, finds back and keeps the cart",
  async ({ who, member }) => {
    const { addLine, stores } = await openTestOrder({ member });
    await stores.RestaurantStore.loadRestaurants();
    addLine("1000101");
    // Snapshots are plain values that later changes to the lines don't touch, so `cart` still
    // holds the first state when it is compared after each route.
    const getCart = () => stores.CartStore.orderItems.map((line) => getSnapshot(line));
    const cart = getCart();
    await drawWithStores(stores, <ScreensWithPush />);

    for (const [route, row] of Object.entries(OUTCOMES)) {
      // A row has one of three forms. PerksLogin holds the string, so its message has to leave the
      // user on Home. Cart has `reads` itself and counts for both users. Login has neither, so a
      // member gets `row.member`, which is HOME, and a guest gets SIGN_IN.
      const outcome = row === "is in no navigator" ? HOME : "reads" in row ? row : row[who];
      // Without `on` the route itself is expected: Offers has to end on "Offers", while Login for
      // a member has to end on "Home".
      const sound = { route, on: outcome.on ?? route, isTextShown: true, missingValues: 0, spinners: 0 };
      await act(() => pushStandIn.open({ data: { route } }));
      // The route stands on both sides only so that a failure names its row. Screens may still be
      // loading their script or data, hence the repeated comparison.
      await waitFor(() => expect({ route, ...describeScreen(outcome) }).toEqual(sound));

      // Stops as soon as Home is reached, so HomeTab takes no step at all. A screen that needs a
      // third step fails the check of `backOn` below.
      for (let step = 0; step < MOST_STEPS_BACK && navigationService.getCurrentRoute() !== "Home"; step++)
        await goBack();
      const backOn = navigationService.getCurrentRoute();
      expect({ route, backOn, cart: getCart() }).toEqual({ route, backOn: "Home", cart });
    }
  },
  TIMEOUT,
);
