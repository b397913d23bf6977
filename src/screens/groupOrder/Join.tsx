/*
 * Looks up the group of an invitation and then moves on to the question for the guest's name, or
 * explains why that can't be. The lookup and a timer race for a single `outcome`, and the rest of
 * the screen is derived from it. A failure stays here in a dialog that closes the screen.
 */
import { useIsFocused } from "@react-navigation/native";
import { useEffect, useState } from "react";
import chilli from "@/assets/animations/chilli.json";
import { Body, Box, Heading, LottieAnimator, Screen } from "@/components/legacy";
import { NAVIGATION } from "@/constants";
import { useTimeout } from "@/hooks/useTimeout";
import { GoBack } from "@/navigation/GoBack";
import type { ScreenProps } from "@/navigation/routes";
import { useRootStore } from "@/stores/RootStoreContext";
import { JoinFailure } from "./JoinFailure";

const INVITE_TIMEOUT_MS = 15_000;
/**
 * Has the shape of a failed answer, so the timer and a lookup that throws can both use it as an
 * outcome.
 */
const TIMED_OUT = { error: "The request timed out. Please try again." };

/** Where an invitation's link leads: the guest waits here while the group is looked up. */
export function Join({ navigation, route }: ScreenProps<"Join">) {
  // A link without a group has nothing to look up and leads straight back.
  const id = route.params?.group;
  // A second link starts afresh.
  return id ? <InviteLookup id={id} key={id} navigation={navigation} /> : <GoBack />;
}

function InviteLookup({ id, navigation }: { id: string } & Pick<ScreenProps<"Join">, "navigation">) {
  const { GroupOrderStore } = useRootStore();
  const [outcome, setOutcome] = useState<{ error?: string }>();
  const [isDismissed, setIsDismissed] = useState(false);
  // Empty while waiting, after a success and once the dialog is dismissed, which hides the dialog
  // before its route closes.
  const message = isDismissed ? "" : (outcome?.error ?? "");
  // No outcome means still waiting; an outcome without an error is a success. If another screen is
  // in front when the answer comes, moving on waits until this one has the focus again.
  const canGoOn = useIsFocused() && !!outcome && !outcome.error;

  // Whichever comes first counts.
  useTimeout(() => setOutcome((first) => first ?? TIMED_OUT), INVITE_TIMEOUT_MS);
  useEffect(() => {
    // `catch` stands before `then`, so a rejection becomes an outcome as well. With `first ??
    // answer` an answer after 16 seconds finds the timeout already set and changes nothing on the
    // screen.
    GroupOrderStore.loadInvite({ id })
      .catch(() => TIMED_OUT)
      .then((answer) => setOutcome((first) => first ?? answer));
  }, [GroupOrderStore, id]);

  // The question for the name takes this screen's place. One that an earlier link left open is used again.
  useEffect(() => {
    if (canGoOn) navigation.popTo(NAVIGATION.GROUP_ORDER_JOIN_MODAL);
  }, [canGoOn, navigation]);

  return (
    <Screen scrollable showPatternBackground>
      <Box alignItems="center" flexGrow={1} justifyContent="center" mx="18px">
        <Box aria-hidden height={210}>
          <LottieAnimator animationDataFile={chilli} loop={!message} style={{ width: 210, height: 210 }} />
        </Box>
        <Heading accessibilityRole="header" mt={1} variant={3}>
          Hang tight!
        </Heading>
        <Body color="grey700" textAlign="center">
          Getting your group order ready for you
        </Body>
      </Box>
      <JoinFailure message={message} onDismiss={() => setIsDismissed(true)} />
    </Screen>
  );
}
