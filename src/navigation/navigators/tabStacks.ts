/*
 * Sets up the stacks behind the tabs, each as a map from route names to functions that give the
 * screen. Screens imported here are ready at the start, while those behind `rare` come with the
 * separate script. The names also feed the types of `everyRoute.test.tsx`: a route that leaves its
 * last stack has to change its row there.
 */
import { CartSheet } from "@/screens/cart/CartSheet";
import { Home } from "@/screens/home/Home";
import { Menu } from "@/screens/menu/Menu";
import { More } from "@/screens/more/More";
import { PastOrders } from "@/screens/pastOrders/PastOrders";
import { Perks } from "@/screens/perks/Perks";
import { createStack } from "./createStack";
import { rare } from "./rare";

export const HomeStack = createStack({
  Home: () => Home,
  Offers: rare("Offers"),
  Payments: rare("Payments"),
  OrderConfirmation: rare("OrderConfirmationScreen"),
  Cart: () => CartSheet,
  OrderCompleted: rare("OrderCompleted"),
  // A move to "Menu" from within the home tab can stay in this stack. `openMenu` names MenuTab to
  // reach the other one.
  Menu: () => Menu,
  GroupOrderShare: rare("GroupOrderShare"),
  GroupOrderLeaveModal: rare("GroupOrderLeaveModal"),
});

export const MenuStack = createStack({
  Menu: () => Menu,
  AddGiftCard: rare("AddGiftCard"),
  AddPaymentMethod: rare("AddPaymentMethod"),
  Cart: () => CartSheet,
  RemoveIngredients: rare("RemoveIngredients"),
  CustomiseIngredients: rare("CustomiseIngredients"),
  MealOptions: rare("MealOptions"),
  AddOffer: rare("AddOffer"),
  Offers: rare("Offers"),
  Payments: rare("Payments"),
  OrderConfirmation: rare("OrderConfirmationScreen"),
  RecommendationEngineQuiz: rare("RecommendationEngineQuiz"),
});

/**
 * OrderConfirmation is drawn by `HeldConfirmation` here, whereas the home and menu stacks give
 * that route `OrderConfirmationScreen`.
 */
export const PastOrdersStack = createStack({
  PastOrders: () => PastOrders,
  Cart: () => CartSheet,
  OrderSummary: rare("OrderSummary"),
  OrderCompleted: rare("OrderCompleted"),
  OrderConfirmation: rare("HeldConfirmation"),
  OrderHelp: rare("OrderHelp"),
  OrderHelpSelectOrder: rare("OrderHelpSelectOrder"),
  OrderHelpSelectOrderItems: rare("OrderHelpSelectOrderItems"),
  OrderHelpSelectOrderItemIssue: rare("OrderHelpSelectOrderItemIssue"),
  OrderHelpAddNote: rare("OrderHelpAddNote"),
  OrderHelpSelectRefundType: rare("OrderHelpSelectRefundType"),
  OrderHelpConfirmation: rare("OrderHelpConfirmation"),
});

export const PerksStack = createStack({
  Perks: () => Perks,
  Offers: rare("Offers"),
  PointsStatement: rare("PointsStatement"),
  Cart: () => CartSheet,
});

export const MoreStack = createStack({ More: () => More });
