/**
 * Fixed strings under which values are stored. Their spelling follows no single pattern, and a
 * changed string would leave whatever was saved under the old one unread.
 */
export const AGE_VERIFIED = "AGE_VERIFIED";

export const MENU_PROMOTION_DISMISSED_KEY = "ad_menu_promotion_modal_dismissed";

export const MENU_WELCOME_DISMISSED_KEY = "ad_menu_welcome_dismissed";

export const OFFERS_PUSH_NOTIFICATION_ALERT_DISMISSED = "OFFERS_PUSH_NOTIFICATION_ALERT_DISMISSED";

export const GROUP_ORDER_KEY = "GroupOrder";

export const GROUP_SESSION_ID_KEY = "GroupSessionId";

export const ORDERING_CONTEXT_KEY = "OrderingContext";

export const PREVIOUS_CART_KEY = "PreviousCart";

export const SAVED_DIETARY_PREFERENCES_KEY = "SavedDietaryPreferences";
