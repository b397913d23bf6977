/*
 * Builds the list of rows for the More tab from the sign-in state, the market, the feature flags,
 * the device's wallet and the competition. Each row is plain data that says what a press should
 * do; the screen that draws the list carries it out. Conditions that fail leave `false` in the
 * list, and the last step takes those out.
 */
import { type Drawing, icons } from "@/components/ui/icons";
import { getDavireWalletType, useIsDigitalWalletAvailableOnDevice } from "@/components/wallet";
import { NAVIGATION, ZENDESK_HELP_URL } from "@/constants";
import type { RouteName } from "@/navigation/routes";
import { useMarket } from "@/services/market";
import { useCompetition } from "@/stores/competition/useCompetition";
import { useFeature } from "@/stores/flags/useFeature";
import { type DigitalWallet, useDigitalWallet } from "@/stores/member/useDigitalWallet";
import { useRootStore } from "@/stores/RootStoreContext";

export type MenuItem = {
  /**
   * Identifies the row in the list and in its test id, so it has to be unique.
   */
  key: string;
  icon: Drawing;
  label: string;
  subtitle?: string;
  screen?: RouteName;
  /**
   * Goes with `screen` and has no effect without it.
   */
  navigateParams?: object;
  /** A path on the chain's web site. */
  link?: string;
  /**
   * A string is an address to open, while a `DigitalWallet` is a pass to be added to the device's
   * wallet.
   */
  externalLink?: string | DigitalWallet;
  isExternal?: boolean;
  disabled?: boolean;
  /** For a row that leads nowhere. */
  onPress?: () => void;
};

/**
 * The rows of the More tab, for whoever uses the app: until a member's profile has come, those that need none. The
 * component that asks is an observer.
 */
export function useMenuItems(): MenuItem[] {
  const { GroupOrderStore, MemberStore } = useRootStore();
  // Rows that exist for members alone ask for `isSignedIn`. Those with a guest's version ask for
  // `!isAwaited` too, since `forMembers` would otherwise invite a member whose profile is still
  // loading to sign in.
  const { isAwaited, isSignedIn } = MemberStore;
  const market = useMarket();
  const hasFavourites = useFeature("favourites");
  const hasPreferences = useFeature("communication-preferences");
  const hasWallet = useFeature("digital-wallet");
  const takesPasses = useIsDigitalWalletAvailableOnDevice();
  // Called whether or not the row is shown, because hooks can't be conditional. The row has three
  // states: disabled until there is a pass, a link once there is one, and after an error a press
  // that calls `retry`. In the last state `disabled` isn't set, or the guest couldn't try again.
  const wallet = useDigitalWallet({ davireWalletType: getDavireWalletType() });
  // `entries` is only text for the label; `userCanEnter` decides whether the row is there.
  const { entries, userCanEnter } = useCompetition();

  /** A guest reads the invitation, and gets there by way of the sign-in. */
  const forMembers = (screen: RouteName, invitation: string) =>
    isSignedIn
      ? { screen }
      : { screen: NAVIGATION.LOGIN_FLOW, navigateParams: { landingScreen: screen }, subtitle: invitation };

  // The order here is the order on the screen. A guest with favourites switched on and no
  // competition to enter gets Your Offers, Your Favourites, Find a Restaurant, Add Receipt and
  // Help.
  const items: (MenuItem | false)[] = [
    isSignedIn && {
      key: "profile",
      icon: icons.accountProfile,
      label: "Profile",
      screen: NAVIGATION.PROFILE,
    },
    !isAwaited &&
      !GroupOrderStore.isGroupInvitee && {
        key: "offers",
        icon: icons.accountOffers,
        label: "Your Offers",
        ...forMembers(NAVIGATION.OFFERS, "Sign in to see offers"),
      },
    !isAwaited &&
      !!hasFavourites && {
        key: "favourites",
        icon: icons.accountHeart,
        label: "Your Favourites",
        // They have no screen of their own: the finder begins with the member's restaurants.
        ...forMembers(NAVIGATION.RESTAURANT_FINDER, "Sign in to see favourites"),
      },
    isSignedIn && {
      key: "points",
      icon: icons.accountPoints,
      label: "Points Activity",
      screen: NAVIGATION.POINTS_STATEMENT,
    },
    isSignedIn && {
      key: "payment",
      icon: icons.accountPayment,
      label: "Payment Methods",
      screen: NAVIGATION.PAYMENT_METHODS,
    },
    {
      key: "restaurant",
      icon: icons.accountLocation,
      label: "Find a Restaurant",
      screen: NAVIGATION.RESTAURANT_FINDER,
    },
    !isAwaited && {
      key: "receipt",
      icon: icons.accountReceipt,
      label: "Add Receipt",
      ...forMembers(NAVIGATION.ADD_RECEIPT, "Sign in to add a receipt"),
    },
    !isAwaited &&
      userCanEnter && {
        key: "spin-to-win",
        icon: icons.gift,
        label: `Spin To Win (${entries})`,
        screen: NAVIGATION.SPIN_TO_WIN,
      },
    isSignedIn &&
      !!hasWallet &&
      takesPasses && {
        key: "wallet",
        icon: icons.wallet,
        label: "Download Digital Wallet",
        externalLink: wallet.digitalWallet ?? undefined,
        isExternal: true,
        ...(wallet.error
          ? { subtitle: "We couldn't load your card. Tap to try again.", onPress: wallet.retry }
          : { disabled: !wallet.digitalWallet }),
      },
    isSignedIn &&
      !!hasPreferences && {
        key: "comm-prefs",
        icon: icons.accountHeart,
        label: "Communication Preferences",
        screen: NAVIGATION.COMMUNICATION_PREFERENCES,
      },
    {
      key: "help",
      icon: icons.accountHelp,
      label: "Help",
      isExternal: true,
      ...(market === "au" ? { externalLink: ZENDESK_HELP_URL } : { link: "/help" }),
    },
  ];
  // Removes exactly `false`, not other empty values. That is why the flags above are turned into
  // booleans with `!!`: an `undefined` flag would leave `undefined` in the list, and it would pass
  // this filter.
  return items.filter((item) => item !== false);
}
