import { useState } from "react";
import { useIsScreenFocused } from "@/components/ui/useIsScreenFocused";
import { useTimeout } from "@/hooks/useTimeout";
import { useAppReady } from "@/services/appReady";
import { useIsUnderSplash } from "@/services/splashCover";

const GREETING_DELAY_MS = 1000;

/** True once the screen has been in sight for a moment. Another name is greeted anew. */
export function useIsGreetingReady(name: string | null): boolean {
  const { isAppReady } = useAppReady();
  const isUnderSplash = useIsUnderSplash();
  const isFocused = useIsScreenFocused();
  const [greeting, setGreeting] = useState({ name, isReady: false });
  if (greeting.name !== name) setGreeting({ name, isReady: false });

  const isDue = !greeting.isReady && isAppReady && isFocused && !isUnderSplash;
  useTimeout(() => setGreeting({ name, isReady: true }), isDue ? GREETING_DELAY_MS : undefined, name);
  return greeting.isReady;
}
