import type { NavigationAction, NavigationState, PartialState } from "@react-navigation/native";
import { reaction } from "mobx";
import { useEffect } from "react";
import type { RootStore } from "@/stores/RootStore";
import { useRootStore } from "@/stores/RootStoreContext";
import type { NavigationHandle } from "./navigationService";

type Move = NavigationAction & {
  /** The key of the screen that moves on. A message, a link and `navigationService` are no screen. */
  source?: string;
};

type Place = "inFront" | "covered";

/** What leads to a place. Whoever closes their own screen or goes back needn't wait. */
const MOVES = ["NAVIGATE", "PUSH", "REPLACE", "POP_TO"];

/** The app's navigator and its stores, once they are there. */
let stage: { navigator: NavigationHandle; Store: RootStore } | undefined;
let waiting: Move[] = [];

/**
 * Keeps a move that would take away what the user is looking at:
 * - A covered screen moves on once it is seen again, and not at all if it is closed before.
 * - While the checkout needs the screen, only the screen itself leads away from it. All else follows after that.
 */
export function keepWaiting(move: Move): boolean {
  const mustWait = hasToWait(move);
  if (mustWait) waiting.push(move);
  return mustWait;
}

export function isWaiting(move: Move): boolean {
  return waiting.includes(move);
}

/** Lets the waiting moves go when their time has come. The app's navigator mounts it. */
export function useWaitingMoves(navigator: NavigationHandle): void {
  const Store = useRootStore();
  useEffect(() => {
    stage = { navigator, Store };
    const stopListening = navigator.addListener("state", letGo);
    // A wallet closes a moment before the order is sent.
    const stopWatching = reaction(() => Store.OrderStore.needsScreen, letGo, { delay: 1 });
    return () => {
      stopListening();
      stopWatching();
      stage = undefined;
      waiting = [];
    };
  }, [navigator, Store]);
}

function letGo(): void {
  const moves = waiting;
  waiting = [];
  for (const move of moves) {
    if (hasToWait(move)) waiting.push(move);
    else if (!move.source || findPlace(move.source)) stage?.navigator.dispatch(move);
  }
}

function hasToWait({ source, type }: Move): boolean {
  if (!stage || !MOVES.includes(type)) return false;
  const place = source && findPlace(source);
  return place === "covered" || (place !== "inFront" && stage.Store.OrderStore.needsScreen);
}

/** Undefined for a screen that is closed. */
function findPlace(
  key: string,
  state: NavigationState | PartialState<NavigationState> | undefined = stage?.navigator.getRootState(),
  shown: Place = "inFront",
): Place | undefined {
  for (const [index, route] of state?.routes.entries() ?? []) {
    const place = index === state?.index ? shown : "covered";
    const found = route.key === key ? place : route.state && findPlace(key, route.state, place);
    if (found) return found;
  }
  return undefined;
}
