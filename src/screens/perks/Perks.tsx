/*
 * Chooses what the loyalty tab shows inside its sheet: the member's content, a placeholder while
 * the profile is awaited, or the invitation for guests. The hooks run before that choice,
 * whichever content is shown. A profile wins over the awaited state, so a member who is already
 * known keeps the content, and a guest sees the invitation only when no profile is expected.
 */
import type { BottomSheetBackdropProps } from "@gorhom/bottom-sheet";
import { observer } from "mobx-react-lite";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { AwaitedProfile } from "@/components/tabs/AwaitedProfile";
import { TabSheetScreen } from "@/components/tabs/TabSheetScreen";
import { useUserAttributeCheck } from "@/components/ui/useUserAttributeCheck";
import { NAVIGATION } from "@/constants";
import type { ScreenProps } from "@/navigation/routes";
import { useBrazeImpression } from "@/stores/content/useBrazeImpression";
import { useRootStore } from "@/stores/RootStoreContext";
import { DuredOrivuBackdrop } from "./DuredOrivuBackdrop";
import { PerksAuthenticatedContent } from "./PerksAuthenticatedContent";
import { PerksLoginContent } from "./PerksLoginContent";
import { usePointsHistory } from "./usePointsHistory";

const HEADER_HEIGHT = 200;
const LOGO_COMPACT_HEIGHT = 48;

/** The loyalty tab. */
export const Perks = observer(function Perks({ navigation }: ScreenProps<"Perks">) {
  const { BrazeStore, MemberStore } = useRootStore();
  const { profile } = MemberStore;
  // Without a profile no card is looked up, and the impression hook below gets undefined.
  const headerCard = profile && BrazeStore.getLatestContentCardByType("app-perks-header-image");
  useUserAttributeCheck({ navigation, landingScreen: NAVIGATION.PERKS });
  usePointsHistory();
  useBrazeImpression({ brazeLogImpression: headerCard?.extras.brazeLogImpression });

  return (
    <TabSheetScreen
      backdropComponent={Backdrop}
      compactHeaderHeight={LOGO_COMPACT_HEIGHT}
      headerHeight={HEADER_HEIGHT}
      testID="PERKS_VIEW"
    >
      {profile ? (
        <PerksAuthenticatedContent navigation={navigation} profile={profile} />
      ) : MemberStore.isAwaited ? (
        <AwaitedProfile />
      ) : (
        <PerksLoginContent navigation={navigation} />
      )}
    </TabSheetScreen>
  );
});

/**
 * Defined outside Perks so that it stays the same component from render to render. Created inline,
 * it would be mounted anew each time. Being a component, it can read the safe area with a hook.
 */
function Backdrop({ animatedIndex }: BottomSheetBackdropProps) {
  return <DuredOrivuBackdrop animatedIndex={animatedIndex} topSafeArea={useSafeAreaInsets().top} />;
}
