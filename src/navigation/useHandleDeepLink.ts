import { CommonActions } from "@react-navigation/native";
import { when } from "mobx";
import { useEffect, useRef } from "react";
import { listenToLinks } from "@/services/links";
import type { RootStore } from "@/stores/RootStore";
import type { NavigationHandle } from "./navigationService";
import type { RouteName, RouteParams } from "./routes";

const ATTEMPTS = 3;
const ATTEMPT_PAUSE_MS = 500;

type Query = Record<string, string | undefined>;
type Stores = Pick<RootStore, "MemberStore" | "OrderStore">;
type Open = <Name extends RouteName>(name: Name, params: RouteParams[Name]) => void;

/** Where a link can lead. The first whose mark stands in the last part of its path counts: …/group-join?group=7f3a */
const PLACES: { mark: RegExp; follow(open: Open, query: Query, stores: Stores): void | Promise<void> }[] = [
  { mark: /menu/i, follow: (open) => open("Main", { screen: "MenuTab" }) },
  { mark: /join/i, follow: followInvitation },
];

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
  stores: Stores,
): Promise<void> {
  // The query of a campaign's link may hold a slash too.
  const [path = "", query = ""] = tidy(url).split("?");
  const lastPart = path.split("/").filter(Boolean).at(-1) ?? "";
  const place = PLACES.find(({ mark }) => mark.test(lastPart));
  if (!place) return;

  for (let attempt = 1; !navigatorRef.current; attempt++) {
    if (attempt === ATTEMPTS) return;
    await new Promise((resolve) => setTimeout(resolve, ATTEMPT_PAUSE_MS));
  }
  await place.follow(
    (name, params) => navigatorRef.current?.dispatch(CommonActions.navigate(name, params)),
    readQuery(query),
    stores,
  );
}

async function followInvitation(open: Open, invitation: Query, { MemberStore, OrderStore }: Stores) {
  // Without a group it is about something else, such as joining Zesta-Perks.
  if (!invitation.group) return;
  // The link opens no earlier, and a member may be signed out by then.
  await when(() => !OrderStore.needsScreen);
  await MemberStore.loadProfile();
  if (MemberStore.isGuest) open("Login", { landingScreen: "Join", landingParams: invitation });
  else open("Join", invitation);
}

/** Without what mail programs and trackers add: a fragment, which in a browser may name the place, and a last slash. */
function tidy(url: string): string {
  return url
    .trim()
    .replace(/#(?!\/).*$/, "")
    .replace(/\/+$/, "")
    .replaceAll("&amp;", "&");
}

/** Values stay as the link writes them, percent signs and all. QR codes are often written in capitals. */
function readQuery(query: string): Query {
  const pairs = query.split("&").map((piece) => piece.split("="));
  return Object.fromEntries(
    pairs.flatMap(([key, value]) => (key && value ? [[key.toLowerCase(), value]] : [])),
  );
}
