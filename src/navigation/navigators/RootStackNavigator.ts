/*
 * Declares the stack that lies under the sheets: the tabs, the sign-in, and the screens that cover
 * the tab bar. createStack starts it with the first entry and gives each later group its own way
 * of opening. Entries are functions, so a component is asked for only when its route is first
 * shown. Those made by rare aren't imported here, and Navigator starts loading them once the
 * container is ready.
 */
import { CartSheet } from "@/screens/cart/CartSheet";
import { UpsellSheet } from "@/screens/cart/UpsellSheet";
import { Login } from "@/screens/login/Login";
import { OrderSettingsModal } from "@/screens/orderSettings/OrderSettingsModal";
import { createStack } from "./createStack";
import { GroupOrderStack } from "./GroupOrderStack";
import { rare } from "./rare";
import { TabNavigator } from "./TabNavigator";

/** Everything but the sheets. Push messages and content know the routes by name: no name ever changes. */
export const RootStackNavigator = createStack(
  {
    // Has to stay the first entry: the stack opens with it, and the other routes lie over the
    // tabs.
    Main: () => TabNavigator,
    Login: () => Login,
    AccountUpdateDetails: rare("AccountUpdateDetails"),
    Error: rare("ErrorScreen"),

    LoginFlow: rare("LoginFlow"),
    Profile: rare("Profile"),
    ProfileEditEmail: rare("ProfileEditEmail"),
    ProfileEditFirstName: rare("ProfileEditFirstName"),
    ProfileEditLastName: rare("ProfileEditLastName"),
    ProfileEditMobile: rare("ProfileEditMobile"),
    ProfileEditPostcode: rare("ProfileEditPostcode"),
    Offers: rare("Offers"),
    OfferDetail: rare("OfferDetail"),
    AddOffer: rare("AddOffer"),
    PointsStatement: rare("PointsStatement"),
    PaymentMethods: rare("PaymentMethods"),
    PaymentMethodDetail: rare("PaymentMethodDetail"),
    AddPaymentMethod: rare("AddPaymentMethod"),
    AddReceipt: rare("AddReceipt"),
    ConfirmReceipt: rare("ConfirmReceipt"),
    CommunicationPreferences: rare("CommunicationPreferences"),
    Payments: rare("Payments"),
    OrderConfirmation: rare("OrderConfirmationScreen"),
    // The same component as the sheet route CartSheet, here as a full screen. It must work under
    // both navigators, and so must UpsellSheet below.
    Cart: () => CartSheet,
    SpinToWin: rare("SpinToWin"),
    RestaurantFinder: rare("RestaurantFinder"),
    ClosestRestaurants: rare("ClosestRestaurants"),
    RestaurantDetails: rare("RestaurantDetails"),
  },
  {
    options: { presentation: "modal" },
    screens: {
      // createStack uses a group's first name as its React key, so that name must differ from the
      // first names of the other groups.
      UpsellModal: () => UpsellSheet,
      AgeGateModal: rare("AgeGateModal"),
      MenuPromotionModal: rare("MenuPromotionModal"),
      Join: rare("Join"),
      GroupOrderJoinModal: rare("GroupOrderJoinModal"),
      SpinToWinSuccess: rare("SpinToWinSuccess"),
      SpinToWinLose: rare("SpinToWinLose"),
      // Opens a whole stack, which starts with its own screen of this name. GroupOrderShare
      // belongs to that inner stack and is not a route of this one.
      GroupOrderTypeModal: () => GroupOrderStack,
      OrderSetting: () => OrderSettingsModal,
      SetDeliveryAddress: rare("SetDeliveryAddress"),
    },
  },
  {
    // The web page inside has its own way back.
    options: { gestureEnabled: false },
    screens: { WebviewModal: rare("WebviewModal") },
  },
  {
    options: { presentation: "transparentModal" },
    screens: { PushNotificationModal: rare("PushNotificationModal") },
  },
);
