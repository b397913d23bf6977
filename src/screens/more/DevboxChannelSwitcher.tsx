/*
 * Lists the update channels of the current market and switches to the one pressed. `switchTo`
 * hands the work to `switchChannel` and turns its progress and result into a line of status text.
 * `switchingTo` is what ties the rows together: while it holds a channel, no row can be pressed
 * and that channel's row shows a spinner.
 */
import { useState } from "react";
import { ActivityIndicator, View } from "react-native";
import { Pressable } from "@/components/ui/Pressable";
import { Text } from "@/components/ui/Text";
import { colors } from "@/constants";
import { getErrorMessage } from "@/services/api/ApiError";
import { getIsDevBox, getMarket } from "@/services/config";
import { getCurrentChannel, switchChannel } from "@/services/updates";

/**
 * The `undefined` in the type makes callers allow for a market that isn't listed; for such a
 * market only the heading is drawn.
 */
const CHANNELS: Record<string, string[] | undefined> = {
  au: ["au-dev01", "au-dev02", "au-dev03", "au-dev04"],
  nz: ["nz-dev01"],
};

/** Lets a developers' build run the code of another of their environments. */
export function DevboxChannelSwitcher() {
  const [switchingTo, setSwitchingTo] = useState<string>();
  const [status, setStatus] = useState("");
  // Stands after the two `useState` calls because hooks may not be skipped between renders.
  if (!getIsDevBox()) return null;

  async function switchTo(channel: string): Promise<void> {
    setSwitchingTo(channel);
    setStatus(`Switching to ${channel}…`);
    try {
      const hasUpdate = await switchChannel(channel, () => setStatus(`Downloading update from ${channel}…`));
      // On success the download message is left standing. The `finally` block still runs after
      // this return.
      if (hasUpdate) return;
      setStatus(
        `No new update on ${channel} — either nothing is published yet or its latest update is already downloaded. New publishes will load on next launch.`,
      );
    } catch (error) {
      // The error goes no further than the status text, so the caller can drop the promise with
      // `void`.
      setStatus(`Failed to switch to ${channel}: ${getErrorMessage(error)}`);
    } finally {
      // Frees the rows after each outcome, so a failed switch can be tried again.
      setSwitchingTo(undefined);
    }
  }

  return (
    <View className="px-5 pt-6" testID="devbox-channel-switcher">
      <Text accessibilityRole="header" className="text-base font-semibold">
        Dev environment
      </Text>
      {CHANNELS[getMarket()]?.map((channel) => {
        const isCurrent = channel === getCurrentChannel();
        // With au-dev03 current and au-dev01 being loaded, all four Australian rows are disabled;
        // afterwards just au-dev03 is.
        const isDisabled = isCurrent || !!switchingTo;
        return (
          <Pressable
            accessibilityRole="button"
            className="min-h-11 flex-row items-center justify-between border-b border-black/10"
            disabled={isDisabled}
            key={channel}
            onPress={() => void switchTo(channel)}
            testID={`devbox-channel-${channel}`}
          >
            <Text className={`text-sm ${isDisabled ? "text-grey-50" : ""}`}>
              {isCurrent ? `${channel} (current)` : channel}
            </Text>
            {channel === switchingTo && <ActivityIndicator color={colors.primaryRed} size="small" />}
          </Pressable>
        );
      })}
      {!!status && (
        <Text aria-live="polite" className="pt-3 text-sm text-grey-70" testID="devbox-channel-status">
          {status}
        </Text>
      )}
    </View>
  );
}
