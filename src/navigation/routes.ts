import type { RouteProp } from "@react-navigation/native";
import type { NativeStackNavigationProp } from "@react-navigation/native-stack";
import type { SnapshotOut } from "mobx-state-tree";
import type { RouteName as NamedRoute, SheetRouteName } from "@/constants";
import type { Prize } from "@/stores/competition/Prize";
import type { StoredPaymentMethod } from "@/stores/payment/Payment";
import type { Restaurant } from "@/stores/restaurants/Restaurant";

/** Where a member lands after signing in. */
export type Landing = { landingScreen?: string; landingParams?: object };
type ProfileValue = { value?: string };

/**
 * The screens that are opened with something. For a function the navigator warns in development: it would matter only if
 * its state were stored.
 */
type Opening = {
  Login: Landing;
  LoginFlow: Landing & { initialScreen?: "AccountSignIn" | "AccountCreate"; initialParams?: Landing };
  AccountUpdateDetails: Landing;
  PushNotificationModal: Landing;

  ProfileEditEmail: ProfileValue;
  ProfileEditFirstName: ProfileValue;
  ProfileEditLastName: ProfileValue;
  ProfileEditMobile: ProfileValue;
  ProfileEditPostcode: ProfileValue;
  PaymentMethodDetail: { paymentMethod?: SnapshotOut<typeof StoredPaymentMethod> };

  Offers: { navigateToCart?: boolean; wasOfferUnlocked?: boolean };
  OfferDetail: { navigateToCart?: boolean; wasOfferUnlocked?: boolean; offerId?: string };
  AddOffer: { navigateToCart?: boolean };
  SpinToWin: { startSpin?: boolean };
  SpinToWinSuccess: { prize?: Prize };
  SpinToWinLose: { heading?: string; body?: string };

  RestaurantFinder: {
    latitude?: number;
    longitude?: number;
    onRestaurantSelect?: (restaurant: Restaurant) => void;
  };
  ClosestRestaurants: { latitude?: number; longitude?: number; closestRestaurants?: readonly Restaurant[] };
  OrderSetting: { onConfirm?: () => void };
  OrderSettingsSheet: { onConfirm?: () => void };
  SetDeliveryAddress: { onChange?: () => void };

  PastOrders: { fromMore?: boolean };
  /** The id of the group, as the invitation link names it. */
  Join: { group?: string };
  GroupOrderShare: { previousRoute?: string };
  WebviewModal: { url?: string; headerLogo?: string };

  UpsellModal: { onContinue?: () => void };
  UpsellSheet: { onContinue?: () => void };
  ProductDetailSheet: { showMealCta?: boolean; onApply?: () => void };
  GroupOrderSheet: { onComplete?: () => void; onShowRecEngine?: () => void };
  RecommendationEngineSheet: { onAddAndViewCart?: () => void; onAddAndBrowse?: () => void };
  RecommendationEngineQuiz: { onAddAndViewCart?: () => void; onAddAndBrowse?: () => void };
};

type TabRoute = Extract<NamedRoute, `${string}Tab`>;
export type RouteName = NamedRoute | SheetRouteName | "App" | "Main";

type ScreenParams = {
  [Name in Exclude<NamedRoute, TabRoute> | SheetRouteName]:
    | (Name extends keyof Opening ? Opening[Name] : undefined)
    | undefined;
};
type TabParams = { [Name in TabRoute]: ScreenInside<ScreenParams> | undefined };
type MainParams = { Main: ScreenInside<TabParams> | undefined };

/** Names a screen of the navigator that a route holds. */
type ScreenInside<Params> = { [Name in keyof Params]: { screen: Name; params?: Params[Name] } }[keyof Params];

/**
 * What each route is opened with. A push message may open any route, and then brings nothing.
 * Nothing of it is stored, logged or shown in an address.
 */
export type RouteParams = ScreenParams &
  TabParams &
  MainParams & { App: ScreenInside<ScreenParams & MainParams> | undefined };

/** What a screen is given. */
export type ScreenProps<Name extends RouteName> = {
  navigation: NativeStackNavigationProp<RouteParams, Name>;
  route: RouteProp<RouteParams, Name>;
};
