/*
 * Turns a sale period and the current time into one line of text with a clock icon. The hook
 * supplies the countdown, `describe` picks the wording and a variant, and the variant picks the
 * colour from the set for the theme.
 */
import { View } from "react-native";
import { tv } from "tailwind-variants/lite";
import { colors } from "@/constants";
import { type Daypart, type DaypartCountdown, formatDaypartTime, useDaypartCountdown } from "@/time/daypart";
import { Icon } from "./Icon";
import { Text } from "./Text";

/**
 * Both limits are inclusive and compared with whole minutes.
 */
const COUNTDOWN_FROM_MINUTES = 30;
const SECONDS_FROM_MINUTES = 3;

/**
 * The keys are also the variants `describe` may return, so a new variant needs a colour in both
 * sets.
 */
const ON_LIGHT = { availability: "#277AAA", starting: "#277AAA", countdown: colors.customerRewards3 };
const ON_DARK = { availability: "#AAD1FF", starting: "#AAD1FF", countdown: "#F08273" };

const row = tv({
  base: "flex-row items-center gap-1.5 rounded-lg p-2",
  variants: {
    theme: {
      light: "max-w-full self-start bg-warm-white-3",
      dark: "max-w-full self-start bg-grey-80",
      cart: "w-full justify-center bg-warm-white-2",
    },
  },
});

type DaypartWarningProps = {
  daypart?: Partial<Daypart> | null;
  /** The restaurant's. Without it, the device's. */
  timezone?: string | null;
  theme?: "light" | "dark" | "cart";
  testID?: string;
};

/** Tells when something is sold, or how long until that starts or ends. It follows the clock by itself. */
export function DaypartWarning({ daypart, timezone, theme = "light", testID }: DaypartWarningProps) {
  // The hook stands before the early return because hooks must run in the same order on every
  // render.
  const countdown = useDaypartCountdown(daypart, timezone);
  if (!daypart?.startTime || !daypart.endTime) return null;

  const { variant, text } = describe(daypart, countdown);
  // The cart theme takes the light set too.
  const color = (theme === "dark" ? ON_DARK : ON_LIGHT)[variant];
  return (
    <View
      accessibilityLabel={text}
      accessibilityRole="text"
      accessible
      className={row({ theme })}
      testID={testID}
    >
      <Icon fill={color} height={20} name="clock" style={{ flexShrink: 0 }} width={20} />
      <Text className="shrink text-sm font-semibold leading-normal-1.4" style={{ color }}>
        {text}
      </Text>
    </View>
  );
}

function describe(
  { startTime, endTime }: Partial<Daypart>,
  { isStarting, isActive, minutesRemaining: minutes, secondsRemaining: seconds }: DaypartCountdown,
): { variant: keyof typeof ON_LIGHT; text: string } {
  // Checks for null rather than for a falsy value, since 0 minutes is a real countdown.
  if (isStarting && minutes !== null) return { variant: "starting", text: `Starts in ${inMinutes(minutes)}` };
  if (isActive && minutes !== null && minutes <= COUNTDOWN_FROM_MINUTES) {
    // With 240 seconds left, minutes is 4 and the text says "4 minutes"; with 239 it is 3 and the
    // text says "03:59".
    const left = minutes <= SECONDS_FROM_MINUTES && seconds !== null ? asTimer(seconds) : inMinutes(minutes);
    return { variant: "countdown", text: `Only available for the next ${left}` };
  }
  // Reached outside both countdowns, and also when their minutes are null.
  const hours = `${formatDaypartTime(startTime)} – ${formatDaypartTime(endTime)}`;
  return { variant: "availability", text: `Only available between ${hours}` };
}

function inMinutes(minutes: number): string {
  return minutes === 1 ? "1 minute" : `${minutes} minutes`;
}

/** 90 reads "01:30". */
function asTimer(seconds: number): string {
  return [Math.floor(seconds / 60), seconds % 60].map((part) => String(part).padStart(2, "0")).join(":");
}
