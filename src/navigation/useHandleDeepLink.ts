import { CommonActions } from "@react-navigation/native";
import { when } from "mobx";
import { useEffect, useRef } from "react";
import { listenToLinks } from "@/services/links";
import type { RootStore } from "@/stores/RootStore";
import type { NavigationHandle } from "./navigationService";

const ATTEMPTS = 3;
const ATTEMPT_PAUSE_MS = 500;

/** What a link can open: the first whose name its text contains. */
const PLACES = ["Menu", "Join"] as const;

type NavigatorRef = { readonly current: NavigationHandle | null };
type DeepLinkSetting = { Store: RootStore; navigatorRef: NavigatorRef; isAppInitialized: boolean };

/** Opens what links lead to. The app's root mounts it once. */
export function useHandleDeepLink({ Store, navigatorRef, isAppInitialized }: DeepLinkSetting): void {
  const hasStarted = useRef(false);
  /** The start may still put the sign-in screen on top: links wait for its end. */
  const earlyLinks = useRef<string[]>([]);

  useEffect(
    () =>
      listenToLinks((url) => {
        if (hasStarted.current) handleDeepLinkUrl(navigatorRef, url, Store);
        else earlyLinks.current.push(url);
      }),
    [Store, navigatorRef],
  );

  useEffect(() => {
    if (!isAppInitialized) return;
    hasStarted.current = true;
    for (const url of earlyLinks.current.splice(0)) handleDeepLinkUrl(navigatorRef, url, Store);
  }, [isAppInitialized, Store, navigatorRef]);
}

/** Without a navigator the link is tried again, and dropped in the end. */
export async function handleDeepLinkUrl(
  navigatorRef: NavigatorRef,
  url: string,
  { MemberStore, OrderStore }: Pick<RootStore, "MemberStore" | "OrderStore">,
): Promise<void> {
  // Only the last part of the path counts: …/group-join?group=7f3a
  const [segment = "", query = ""] = url.slice(url.lastIndexOf("/") + 1).split("?");
  const text = segment.toUpperCase().replace("-", "");
  const place = PLACES.find((name) => text.includes(name.toUpperCase()));
  if (!place) return;

  for (let attempt = 1; !navigatorRef.current; attempt++) {
    if (attempt === ATTEMPTS) return;
    await new Promise((resolve) => setTimeout(resolve, ATTEMPT_PAUSE_MS));
  }
  const open = (name: string, params: object) =>
    navigatorRef.current?.dispatch(CommonActions.navigate(name, params));

  if (place === "Menu") return open("Main", { screen: "MenuTab" });
  // The link opens no earlier, and a member may be signed out by then.
  await when(() => !OrderStore.needsScreen);
  await MemberStore.loadProfile();
  const invitation = readQuery(query);
  if (MemberStore.isSignedIn) open("Join", invitation);
  else open("Login", { landingScreen: "Join", landingParams: invitation });
}

/** Values stay as the link writes them, percent signs and all. */
function readQuery(query: string): Record<string, string | undefined> {
  const pairs = query.split("&").map((piece) => piece.split("="));
  return Object.fromEntries(pairs.filter(([key]) => key).map(([key, value]) => [key, value]));
}
