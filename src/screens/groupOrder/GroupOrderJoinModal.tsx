/*
 * Lets an invited guest join a group order under a name they can change. The field starts with the
 * first name from the member store until something is typed. Joining goes through the group order
 * store: a failure shows a message and keeps the screen, while a success waits for the menu to
 * load and then opens the Menu tab. Removing the screen drops the invite, and a screen opened
 * without one goes straight back.
 */
import { useIsFocused } from "@react-navigation/native";
import { observer } from "mobx-react-lite";
import { useEffect, useRef, useState } from "react";
import { View } from "react-native";
import { KeyboardStickyView } from "react-native-keyboard-controller";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import menuHero from "@/assets/images/menu-hero.webp";
import { useReveal } from "@/components/form/useReveal";
import {
  ActionButton,
  ActionButtonTray,
  Alert,
  Banner,
  Body,
  Box,
  InputField,
  Label,
  Screen,
} from "@/components/legacy";
import { icons } from "@/components/ui/icons";
import { ANALYTICS_EVENTS, colors, NAVIGATION } from "@/constants";
import { useMeasuredHeight } from "@/hooks/useMeasuredHeight";
import { GoBack } from "@/navigation/GoBack";
import type { ScreenProps } from "@/navigation/routes";
import { analytics } from "@/services/analytics";
import { useRootStore } from "@/stores/RootStoreContext";
import { JoinFailure } from "./JoinFailure";

/** Asks an invited member for the name under which the host will see their order. */
export const GroupOrderJoinModal = observer(function GroupOrderJoinModal({
  navigation,
}: ScreenProps<"GroupOrderJoinModal">) {
  const { GroupOrderStore, MemberStore, MenuStore } = useRootStore();
  const { bottom } = useSafeAreaInsets();
  const [footerHeight, measureFooter] = useMeasuredHeight();
  // Fixed at the first render: were it read live, dropping the invite would swap the page for
  // `GoBack` while it is still on screen.
  const [wasInvited] = useState(GroupOrderStore.hasInvite);
  // Undefined means that nothing was typed yet, and "" that the field was emptied. Only the second
  // brings up the alert and holds back the suggested name.
  const [typedName, setTypedName] = useState<string>();
  const [hasJoined, setHasJoined] = useState(false);
  const [failure, setFailure] = useState("");
  // While the member is loading, "" is passed instead of the name, and the hook keeps the
  // suggestion it already has.
  const inviteeName = useSuggestedName(
    typedName,
    MemberStore.loading ? "" : MemberStore.shopperDetails.firstName,
  );
  // The store's own group name comes second, so the title can still name the group when there is
  // no invite any more.
  const groupName = GroupOrderStore.invite?.group.name ?? GroupOrderStore.name ?? "";
  // `useIsFocused` has to stay first: behind `hasJoined &&` it would be skipped in some renders,
  // which React doesn't allow for hooks.
  const isMenuReady = useIsFocused() && hasJoined && !MenuStore.loading;

  // However the screen is left. A group that the member is in already stays as it is.
  useEffect(
    () => navigation.addListener("beforeRemove", GroupOrderStore.dropInvite),
    [GroupOrderStore, navigation],
  );

  useEffect(() => {
    // Done in an effect rather than in `handleJoin`, because the menu may still be loading when
    // the join succeeds.
    if (isMenuReady) navigation.navigate("Main", { screen: NAVIGATION.MENU_TAB });
  }, [isMenuReady, navigation]);

  function handleJoin(): void {
    const result = GroupOrderStore.joinGroup({ inviteeName });
    if (result.isOk) {
      analytics.track(ANALYTICS_EVENTS.GROUP_ORDER_GROUP_JOINED, { groupName, inviteeName });
      // Also disables the button, so the guest can't join a second time while the menu loads.
      setHasJoined(true);
    } else {
      setFailure(result.title || "Something went wrong joining the group order.");
    }
  }

  // Has to follow all the hooks above, so that each render calls the same ones.
  if (!wasInvited) return <GoBack />;
  // The footer's offset makes up for the bottom inset less 8: an inset of 34 gives 26, and an
  // inset of 0 gives 0 rather than -8.
  return (
    <Screen
      escapeBottomSafeArea
      footer={
        <KeyboardStickyView offset={{ opened: Math.max(bottom - 8, 0) }} onLayout={measureFooter}>
          <ActionButtonTray
            actionButton={
              <ActionButton
                disabled={!inviteeName || hasJoined}
                onPress={handleJoin}
                title="Join Group Order"
              />
            }
          />
        </KeyboardStickyView>
      }
      footerHeight={footerHeight}
      isKeyboardAware
      scrollable
      showPatternBackground
    >
      <Banner
        image={menuHero}
        onClose={() => navigation.goBack()}
        subtitle="Add your items and enjoy the feast!"
        title={`Join ${groupName}`}
      />
      <NameField isMissing={typedName === ""} onChange={setTypedName} value={inviteeName} />
      <Box flexGrow={1} justifyContent="flex-end" m="18px">
        <Body color="greyPrimary" fontWeight="bold" textAlign="center" variant={5}>
          Zesta-Perks offers aren't redeemable on group orders
        </Body>
      </Box>
      <JoinFailure message={failure} onDismiss={() => setFailure("")} />
    </Screen>
  );
});

type NameFieldProps = { value: string; isMissing: boolean; onChange: (name: string) => void };

/**
 * The alert appears below the input, so its `onLayout` calls `reveal` once it has been laid out
 * and has a position to scroll to.
 */
function NameField({ value, isMissing, onChange }: NameFieldProps) {
  const fieldRef = useRef<View>(null);
  const reveal = useReveal(fieldRef);
  return (
    <View collapsable={false} className="mx-[18px] mt-[18px]" ref={fieldRef}>
      <Label color="greyPrimary" fontWeight="normal" mb="6px">
        Your Name
      </Label>
      <Box alignItems="center" flexDirection="row">
        <icons.user fill={colors.black} height={24} width={24} />
        <InputField
          accessibilityLabel="Your name field"
          errorBg={false}
          flex={1}
          maxLength={30}
          onChange={onChange}
          pl={1}
          pr={0}
          py={0}
          value={value}
        />
      </Box>
      {isMissing && (
        // The button on the keyboard would cover it.
        <View onLayout={reveal}>
          <Alert mt={1} text="Please enter your name to join the group order" type="error" />
        </View>
      )}
    </View>
  );
}

/** What was typed, or else the newest suggestion: a profile that loads again doesn't empty the field. */
function useSuggestedName(typedName: string | undefined, suggestion: string | null | undefined): string {
  const [newest, setNewest] = useState("");
  // Sets state during the render, which React allows for a component's own state. The comparison
  // with `newest` stops it from looping, and the check for an empty suggestion keeps "Ann" in
  // place when "" follows.
  if (suggestion && suggestion !== newest) setNewest(suggestion);
  // `??` and not `||`: a field that the guest has emptied stays empty instead of filling up with
  // the suggestion again.
  return typedName ?? newest;
}
