/*
 * Draws the code input and a link that has another code sent, and tells below it how that went.
 * The outcome of the last resend takes precedence over the countdown, which shows only once the
 * outcome is cleared. The caller supplies the sending itself through `onResend` and must let it
 * reject on failure, or a success is reported.
 */
import { useEffect, useState } from "react";
import { View } from "react-native";
import { Alert, FormstateText } from "@/components/legacy";
import { TextLink } from "@/components/ui";
import { useOneAtATime } from "@/hooks/useOneAtATime";
import { getErrorMessage } from "@/services/api/ApiError";

const COOLDOWN_MS = 60_000;

type CodeFieldProps = {
  label: string;
  /** Has a new code sent. The message of its failure is shown. */
  onResend: () => Promise<void>;
  resentText: string;
};

/** The field `code` of the form around, with a link that asks for a new one at most once a minute. */
export function CodeField({ label, onResend, resentText }: CodeFieldProps) {
  const [outcome, setOutcome] = useState<{ type: "success" | "error"; text: string }>();
  const [cooldownEnd, setCooldownEnd] = useState(0);
  const secondsLeft = useSecondsUntil(cooldownEnd);

  const handleResend = useOneAtATime(async () => {
    // Cleared before the cooldown is checked, so a press that comes too early sends nothing but
    // swaps the old message for the countdown.
    setOutcome(undefined);
    if (Date.now() < cooldownEnd) return;
    try {
      await onResend();
      setOutcome({ type: "success", text: resentText });
      // Counted from the answer, not from the press. A failed resend doesn't get here, so it can
      // be tried again at once.
      setCooldownEnd(Date.now() + COOLDOWN_MS);
    } catch (error) {
      setOutcome({ type: "error", text: getErrorMessage(error) });
    }
  });

  return (
    <View className="gap-1">
      <FormstateText label={label} maxLength={6} name="code" placeholder="Enter 6 digit code" type="number" />
      <View className="items-end py-2">
        <TextLink onPress={handleResend}>Resend code</TextLink>
      </View>
      {outcome && <Alert {...outcome} accessibilityRole="alert" />}
      {!outcome && secondsLeft > 0 && (
        <Alert text={`You can resend the code in ${secondsLeft} seconds`} type="info" />
      )}
    </View>
  );
}

/** Whole seconds, counted down to 0. */
function useSecondsUntil(end: number): number {
  const [secondsLeft, setSecondsLeft] = useState(0);

  useEffect(() => {
    function tick(): void {
      // Rounded down: 59,400 ms left shows 59. The `max` turns an end in the past, such as the
      // initial 0, into 0.
      const seconds = Math.max(0, Math.floor((end - Date.now()) / 1000));
      setSecondsLeft(seconds);
      if (seconds === 0) clearInterval(timer);
    }
    // Must be set before the first `tick()`, which clears `timer` at once when no time is left and
    // would fail on a constant not yet initialised.
    const timer = setInterval(tick, 1000);
    tick();
    return () => clearInterval(timer);
  }, [end]);

  return secondsLeft;
}
