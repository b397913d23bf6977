/*
 * Shows the age question and, on "Yes", has MenuStore keep the time until which the answer holds,
 * then goes back. The checkbox only changes how far ahead that time lies. "No" and the cross
 * merely go back, so the store isn't told of a refusal and the checkbox has no effect there.
 */
import { useState } from "react";
import {
  Body,
  Box,
  Button,
  Checkbox,
  H4,
  Screen,
  SecondaryButton,
  TouchableOpacity,
} from "@/components/legacy";
import { Icon } from "@/components/ui/Icon";
import { ANALYTICS_EVENTS } from "@/constants";
import { useOneAtATime } from "@/hooks/useOneAtATime";
import type { ScreenProps } from "@/navigation/routes";
import { analytics } from "@/services/analytics";
import { logger } from "@/services/logger";
import { useRootStore } from "@/stores/RootStoreContext";
import { dayjs } from "@/time/dayjs";

const VERIFIED_DAYS = 1;
/**
 * Counted in days from the press on "Yes", not from the opening of the modal.
 */
const REMEMBERED_DAYS = 90;

/** Asks whether the guest may see the alcohol on the menu. */
export function AgeGateModal({ navigation }: ScreenProps<"AgeGateModal">) {
  const { MenuStore } = useRootStore();
  const [shouldRemember, setShouldRemember] = useState(false);
  const close = navigation.goBack;

  // The modal closes only after the store has kept the expiry, so the screen behind it finds the
  // answer in place.
  const handleYes = useOneAtATime(async () => {
    analytics.track(ANALYTICS_EVENTS.USER_ALCOHOL_AGE_VERIFIED);
    const expiry = dayjs().add(shouldRemember ? REMEMBERED_DAYS : VERIFIED_DAYS, "day");
    try {
      await MenuStore.setAgeVerified(expiry.toISOString());
      close();
    } catch (error) {
      // Close was skipped, so the modal stays open and the guest can press "Yes" again.
      logger.warn("Failed to keep the age confirmation", { error });
    }
  });

  return (
    <Screen scrollable>
      <Box alignItems="flex-end" borderBottomColor="background" borderBottomWidth={4}>
        <Box
          accessibilityLabel="Close"
          accessibilityRole="button"
          as={TouchableOpacity}
          onPress={close}
          p="16px"
        >
          <Icon fill="grey300" name="cross" />
        </Box>
      </Box>
      <Box alignItems="center" flexGrow={1} justifyContent="center" pb={6} pt={2} px={2}>
        <Body textAlign="center" variant={2}>
          You must be of legal age to view & purchase alcohol products.
        </Body>
        <H4 my={2} textAlign="center">
          Are you over 18?
        </H4>
        <Box flexDirection="row" mb={1} width={260}>
          <Box flex={1} mr={1}>
            <SecondaryButton onPress={close} title="No" />
          </Box>
          <Box flex={1}>
            <Button onPress={handleYes} title="Yes" />
          </Box>
        </Box>
        <Checkbox
          checked={shouldRemember}
          label="Remember me for next time"
          onPress={() => setShouldRemember((isOn) => !isOn)}
        />
      </Box>
    </Screen>
  );
}
