/*
 * Puts the menu's rows on a sheet that rises over the account header. `useMenuItems` decides which
 * rows there are, and `open` carries out whatever a pressed row describes: a call, a screen or an
 * address. `Backdrop` and the sign-in button read the stores and navigation for themselves,
 * because the sheet draws them and `More` passes them nothing.
 */
import type { BottomSheetBackdropProps } from "@gorhom/bottom-sheet";
import { CommonActions, type NavigationProp, useNavigation } from "@react-navigation/native";
import { observer } from "mobx-react-lite";
import { View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { AwaitedProfile } from "@/components/tabs/AwaitedProfile";
import { TabSheetScreen } from "@/components/tabs/TabSheetScreen";
import { Button } from "@/components/ui/Button";
import { MenuListItem } from "@/components/ui/MenuListItem";
import { useUserAttributeCheck } from "@/components/ui/useUserAttributeCheck";
import { addToWallet } from "@/components/wallet";
import { NAVIGATION, resolveNavigationArgs } from "@/constants";
import type { RouteParams, ScreenProps } from "@/navigation/routes";
import { getFullUrl, openOutside } from "@/services/links";
import { useRootStore } from "@/stores/RootStoreContext";
import { AccountBackdrop } from "./AccountBackdrop";
import { DevboxChannelSwitcher } from "./DevboxChannelSwitcher";
import { MoreFooter } from "./MoreFooter";
import { type MenuItem, useMenuItems } from "./useMenuItems";

/**
 * At normal text size the title in `AccountBackdrop` starts at 87 and is 44 × 1.3 = 57.2 high, so
 * it ends at about 144.
 */
const HEADER_HEIGHT = 165;
/** With room for the sign-in button. */
const HEADER_HEIGHT_LOGGED_OUT = 240;
/**
 * The raised title starts at 8 and is scaled by 22 / 44 = 0.5, which makes it 28.6 high and ends
 * it at about 37.
 */
const COMPACT_HEADER_HEIGHT = 48;

/** The account's menu, on a sheet over a greeting. A guest sees less of it. */
export const More = observer(function More({ navigation }: ScreenProps<"More">) {
  const { MemberStore } = useRootStore();
  const items = useMenuItems();
  useUserAttributeCheck({ navigation, landingScreen: NAVIGATION.MORE });

  // The parts of a row are independent, so one row may have several. The wallet's row after a
  // failure has an `onPress` that asks for the pass again, while a plain row has just a `screen`.
  function open(item: MenuItem): void {
    item.onPress?.();
    if (item.screen) {
      // The route's name is known only at run time, so the arguments are worked out first and sent
      // as a general action instead of a typed `navigate` call.
      navigation.dispatch(CommonActions.navigate(...resolveNavigationArgs(item.screen, item.navigateParams)));
    }
    const target = getFullUrl(item);
    // An object is a wallet pass and goes to the device's wallet; a string is an address to open.
    // A row with neither ends here.
    if (typeof target === "object") addToWallet(target);
    else if (target) openOutside(target);
  }

  return (
    <TabSheetScreen
      backdropComponent={Backdrop}
      compactHeaderHeight={COMPACT_HEADER_HEIGHT}
      headerHeight={MemberStore.isGuest ? HEADER_HEIGHT_LOGGED_OUT : HEADER_HEIGHT}
      // "Sign Out" is pressed on the raised sheet, which would go on hiding the button to sign in.
      key={MemberStore.profile?.id}
    >
      <View className="pt-2 pb-6">
        {MemberStore.isAwaited && <AwaitedProfile />}
        {items.map((item) => (
          <MenuListItem
            disabled={item.disabled}
            icon={item.icon}
            isExternal={item.isExternal}
            key={item.key}
            label={item.label}
            onPress={() => open(item)}
            subtitle={item.subtitle}
            testID={`more-menu-${item.key}`}
          />
        ))}
        <MoreFooter />
        <DevboxChannelSwitcher />
      </View>
    </TabSheetScreen>
  );
});

/**
 * Defined outside `More` so that it stays the same component between renders. One created inside
 * would be a new type each time, and React would mount the header afresh.
 */
const Backdrop = observer(function Backdrop({ animatedIndex }: BottomSheetBackdropProps) {
  const { isGuest, profile } = useRootStore().MemberStore;
  const { top } = useSafeAreaInsets();
  // Without a given name this is empty, and `AccountBackdrop` then leaves the greeting out.
  const greeting = profile?.givenName && `Ola, ${profile.givenName}!`;
  const header = isGuest
    ? { greeting: "Welcome!", title: "Account", headerExtra: <SignInButton /> }
    : { greeting, title: "Your account" };
  return <AccountBackdrop {...header} animatedIndex={animatedIndex} topSafeArea={top} />;
});

/**
 * Gets its navigation from the hook since no screen props reach the backdrop. The landing screen
 * brings the guest back to this tab after signing in.
 */
function SignInButton() {
  const navigation = useNavigation<NavigationProp<RouteParams>>();
  return (
    <Button
      fullWidth
      onPress={() => navigation.navigate(NAVIGATION.LOGIN_FLOW, { landingScreen: NAVIGATION.MORE })}
      testID="more-sign-in-button"
    >
      Sign in or create an account
    </Button>
  );
}
