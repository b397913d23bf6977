import { useState } from "react";
import { useIsScreenFocused } from "@/components/ui/useIsScreenFocused";
import { useTimeout } from "@/hooks/useTimeout";
import { useAppReady } from "@/services/appReady";
import { useIsUnderSplash } from "@/services/splashCover";

/** Between two greetings that the guest sees. */
const PAUSE_MS = 1000;

/** True once the screen is in sight. Another name is greeted anew. The caller is an observer. */
export function useIsGreetingReady(name: string | null): boolean {
  const start = useAppReady();
  const isUnderSplash = useIsUnderSplash();
  const isFocused = useIsScreenFocused();
  const isInSight = isFocused && !isUnderSplash && start.isAppReady;
  const [greeting, setGreeting] = useState({ name, pause: 0, isReady: false });
  const isGreeted = greeting.isReady || greeting.pause > 0;
  if (greeting.name !== name)
    setGreeting({ name, pause: isInSight && isGreeted ? PAUSE_MS : 0, isReady: false });

  const isDue = isInSight && !greeting.isReady;
  useTimeout(() => setGreeting({ ...greeting, isReady: true }), isDue ? greeting.pause : undefined, name);
  return greeting.isReady;
}
