/*
 * Names the app's screens and sheets, and turns a route name from content into the arguments of a
 * navigate call. One private map reduces the two spellings of each tab to its tab route.
 * `isTabRoute` and `resolveNavigationArgs` both read that map, so they can't disagree on what a
 * tab is. Tabs are reached through the "Main" route, other names directly. A separate table leads
 * from each step of the order-help flow to its screen.
 */
import type { OrderHelpFlowStep } from "./orderHelp";
import type { ValueOf } from "./ValueOf";

/**
 * Renaming a value affects `TAB_ROUTES` too, which spells the routes out. The compiler checks the
 * right-hand side of its pairs against `RouteName`, but the left-hand side is plain strings and
 * would go stale unnoticed.
 */
export const NAVIGATION = {
  ACCOUNT_UPDATE_DETAILS: "AccountUpdateDetails",
  ADD_GIFT_CARD: "AddGiftCard",
  ADD_OFFER: "AddOffer",
  ADD_PAYMENT_METHOD: "AddPaymentMethod",
  ADD_RECEIPT: "AddReceipt",
  CART: "Cart",
  COMMUNICATION_PREFERENCES: "CommunicationPreferences",
  CONFIRM_RECEIPT: "ConfirmReceipt",
  CUSTOMISE_INGREDIENTS: "CustomiseIngredients",
  CLOSEST_RESTAURANTS: "ClosestRestaurants",
  ERROR: "Error",
  GROUP_ORDER_JOIN_MODAL: "GroupOrderJoinModal",
  GROUP_ORDER_LEAVE_MODAL: "GroupOrderLeaveModal",
  GROUP_ORDER_TYPE_MODAL: "GroupOrderTypeModal",
  GROUP_ORDER_SHARE: "GroupOrderShare",
  HOME: "Home",
  HOME_TAB: "HomeTab",
  MENU_TAB: "MenuTab",
  PAST_ORDERS_TAB: "PastOrdersTab",
  PERKS_TAB: "PerksTab",
  MORE_TAB: "MoreTab",
  LOGIN: "Login",
  LOGIN_FLOW: "LoginFlow",
  MEAL_OPTIONS: "MealOptions",
  MENU: "Menu",
  JOIN: "Join",
  MORE: "More",
  OFFERS: "Offers",
  ORDER_HELP_CONFIRMATION: "OrderHelpConfirmation",
  OFFER_DETAIL: "OfferDetail",
  ORDER_COMPLETED: "OrderCompleted",
  ORDER_CONFIRMATION: "OrderConfirmation",
  ORDER_SETTING: "OrderSetting",
  ORDER_HELP: "OrderHelp",
  ORDER_HELP_SELECT_ORDER: "OrderHelpSelectOrder",
  ORDER_HELP_SELECT_ORDER_ITEMS: "OrderHelpSelectOrderItems",
  ORDER_HELP_SELECT_ORDER_ITEM_ISSUE: "OrderHelpSelectOrderItemIssue",
  ORDER_HELP_ADD_NOTE: "OrderHelpAddNote",
  ORDER_HELP_SELECT_REFUND_TYPE: "OrderHelpSelectRefundType",
  PAST_ORDERS: "PastOrders",
  ORDER_SUMMARY: "OrderSummary",
  PAYMENTS: "Payments",
  PAYMENT_METHOD_DETAIL: "PaymentMethodDetail",
  PAYMENT_METHODS: "PaymentMethods",
  PERKS: "Perks",
  PERKS_LOGIN: "PerksLogin",
  POINTS_STATEMENT: "PointsStatement",
  PRODUCT_DETAIL: "ProductDetail",
  PROFILE: "Profile",
  PROFILE_EDIT_EMAIL: "ProfileEditEmail",
  PROFILE_EDIT_FIRST_NAME: "ProfileEditFirstName",
  PROFILE_EDIT_LAST_NAME: "ProfileEditLastName",
  PROFILE_EDIT_MOBILE: "ProfileEditMobile",
  PROFILE_EDIT_POSTCODE: "ProfileEditPostcode",
  RECOMMENDATION_ENGINE_QUIZ: "RecommendationEngineQuiz",
  RESTAURANT_DETAILS: "RestaurantDetails",
  RESTAURANT_FINDER: "RestaurantFinder",
  SET_DELIVERY_ADDRESS: "SetDeliveryAddress",
  SPIN_TO_WIN: "SpinToWin",
  SPIN_TO_WIN_INFO: "SpinToWinInfo",
  SPIN_TO_WIN_SUCCESS: "SpinToWinSuccess",
  SPIN_TO_WIN_LOSE: "SpinToWinLose",
  PUSH_NOTIFICATION_MODAL: "PushNotificationModal",
  AGE_GATE_MODAL: "AgeGateModal",
  REMOVE_INGREDIENTS: "RemoveIngredients",
  MENU_PROMOTION_MODAL: "MenuPromotionModal",
  UPSELL_MODAL: "UpsellModal",
  WEBVIEW_MODAL: "WebviewModal",
} as const;

export type RouteName = ValueOf<typeof NAVIGATION>;

/**
 * Sheets have names of their own, apart from the screens: the cart is "Cart" as a screen and
 * "CartSheet" as a sheet. The two types keep one from being passed for the other.
 */
export const SHEET_ROUTES = {
  CART: "CartSheet",
  UPSELL: "UpsellSheet",
  PRODUCT_DETAIL: "ProductDetailSheet",
  DIETARY_PREFERENCES: "DietaryPreferencesSheet",
  ORDER_SETTINGS: "OrderSettingsSheet",
  GROUP_ORDER: "GroupOrderSheet",
  RECOMMENDATION_ENGINE: "RecommendationEngineSheet",
  DELETE_ACCOUNT: "DeleteAccountSheet",
} as const;

export type SheetRouteName = ValueOf<typeof SHEET_ROUTES>;

/**
 * `satisfies` makes a step without a screen, or a screen that isn't a route, a compile error,
 * while each entry keeps its literal type. `SELECT_ISSUE` leads to `ORDER_HELP`, as the flow has
 * no separate screen name for its first step.
 */
export const NAVIGATION_SCREEN_BY_FLOW_STEP = {
  SELECT_ISSUE: NAVIGATION.ORDER_HELP,
  SELECT_ORDER: NAVIGATION.ORDER_HELP_SELECT_ORDER,
  SELECT_ORDER_ITEM: NAVIGATION.ORDER_HELP_SELECT_ORDER_ITEMS,
  SELECT_ORDER_ITEM_ISSUE: NAVIGATION.ORDER_HELP_SELECT_ORDER_ITEM_ISSUE,
  ADD_NOTES: NAVIGATION.ORDER_HELP_ADD_NOTE,
  SELECT_REFUND_TYPE: NAVIGATION.ORDER_HELP_SELECT_REFUND_TYPE,
  CONFIRMATION: NAVIGATION.ORDER_HELP_CONFIRMATION,
} as const satisfies Record<OrderHelpFlowStep, RouteName>;

/** Content names a tab by its own route or by its first screen's. */
const TAB_ROUTES = new Map<string, RouteName>([
  ["Home", "HomeTab"],
  ["HomeTab", "HomeTab"],
  ["Menu", "MenuTab"],
  ["MenuTab", "MenuTab"],
  ["PastOrders", "PastOrdersTab"],
  ["PastOrdersTab", "PastOrdersTab"],
  ["Perks", "PerksTab"],
  ["PerksTab", "PerksTab"],
  ["More", "MoreTab"],
  ["MoreTab", "MoreTab"],
]);

/** A tab, or its first screen. */
export function isTabRoute(name = ""): boolean {
  // The match is exact and case-sensitive: "Perks" and "PerksTab" are tabs, "perks" is not.
  return TAB_ROUTES.has(name);
}

/** Turns a route name from content into the arguments of a navigate call. */
export function resolveNavigationArgs(name: string, params?: object): [name: string, params?: object] {
  // Undefined for a name that isn't a tab, which alone decides the form of the result. Because
  // this is a Map and not a plain object, a name such as "constructor" finds nothing inherited.
  const screen = TAB_ROUTES.get(name);
  // The params go one level down, to the tab and not to "Main": "Perks" with `{ id: 3 }` gives
  // `["Main", { screen: "PerksTab", params: { id: 3 } }]`. An empty object is truthy and is still
  // passed on.
  if (screen) return ["Main", params ? { screen, params } : { screen }];
  // The name isn't checked against `NAVIGATION`, so an unknown one goes through unchanged. Without
  // params the array has one element, not a second that is undefined.
  return params ? [name, params] : [name];
}
