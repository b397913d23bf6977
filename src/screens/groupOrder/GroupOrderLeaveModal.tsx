/*
 * Asks a guest whether to leave the group, with one button for each answer. Leaving runs
 * `leaveGroup` on the stores and then returns to the first screen of the stack; staying, by button
 * or by the close cross, goes back one screen. Opened outside a group, the page goes straight
 * back.
 */
import { useState } from "react";
import {
  BackButton,
  Body,
  Box,
  Button,
  H3,
  HighlightHeading,
  Screen,
  SecondaryButton,
} from "@/components/legacy";
import { DarkStatusBar } from "@/components/ui/DarkStatusBar";
import { useOneAtATime } from "@/hooks/useOneAtATime";
import { GoBack } from "@/navigation/GoBack";
import type { ScreenProps } from "@/navigation/routes";
import { useRootStore } from "@/stores/RootStoreContext";
import { leaveGroup, ORDER_STAYS } from "./leaveGroup";

/** The older question whether a guest leaves their group, as a page. */
export function GroupOrderLeaveModal({ navigation }: ScreenProps<"GroupOrderLeaveModal">) {
  const stores = useRootStore();
  const { isInGroup, mayHaveHandedIn } = stores.GroupOrderStore;
  // Kept from the first render, so that leaving the group doesn't turn the page into `GoBack`
  // before `popToTop` has run.
  const [wasInGroup] = useState(isInGroup);
  const stay = () => navigation.goBack();
  const handleLeave = useOneAtATime(async () => {
    await leaveGroup(stores);
    // The guest may have moved on while `leaveGroup` was running, and popping then would pull them
    // off another screen.
    if (navigation.isFocused()) navigation.popToTop();
  });
  if (!wasInGroup) return <GoBack />;

  return (
    <Screen showPatternBackground statusBarBackgroundColour="transparent">
      <DarkStatusBar />
      <Box alignItems="flex-end" p="18px">
        <BackButton height={36} redirectTo={stay} useCloseButton width={36} />
      </Box>
      <Box flex={1} justifyContent="center" mx="18px" pb="72px">
        <HighlightHeading backgroundColor="neonTeal400" heading="Leaving?" headingLevel={H3} />
        <Body mb={3} mt={1} textAlign="center" variant={3}>
          {mayHaveHandedIn ? ORDER_STAYS : "If so, your order will not be added to the group's."}
        </Body>
        <Button onPress={handleLeave} title="Leave group" />
        <Box mt={1}>
          <SecondaryButton onPress={stay} title="Stay" />
        </Box>
      </Box>
    </Screen>
  );
}
