import {
  NavigationContainerRefContext,
  type NavigationState,
  type PartialState,
} from "@react-navigation/native";
import { useContext, useEffect } from "react";
import { useEffectEvent } from "@/hooks/useEffectEvent";
import type { NavigationHandle } from "./navigationService";

/**
 * Lets the browser's back button and the Escape key go one screen back. It stands in each navigation container, the inner ones of sheets
 * included. The browser's history gets one entry for each step back there is, with its number and nothing else.
 */
export function BrowserBack() {
  const container = useContext(NavigationContainerRefContext);
  useEffect(() => container && joinContainer(container), [container]);
  return null;
}

/** Makes what lies over the screens, such as a popup, one more step back. */
export function useBrowserBackStep(onBack: () => void): void {
  const handleBack = useEffectEvent(onBack);
  useEffect(() => {
    const leave = join({
      countSteps: () => 1,
      canGoBack: () => true,
      goBack() {
        // It stays drawn while it slides away.
        leave();
        handleBack();
      },
    });
    return leave;
  }, []);
}

type Layer = { countSteps(): number; canGoBack(): boolean; goBack(): void };

/** The newest stands last: an inner container goes back before the one around it. */
let layers: Layer[] = [];
/** The browser is on its way to the entry that matches the screen. */
let isCatchingUp = false;

window.addEventListener("popstate", handlePopState);
window.addEventListener("keydown", handleKey, { capture: true });

function joinContainer(container: NavigationHandle): () => void {
  const stopListening = container.addListener("state", matchHistory);
  const leave = join({
    countSteps: () => countStepsIn(container.getRootState()),
    canGoBack: () => container.canGoBack(),
    goBack: () => container.goBack(),
  });
  return () => {
    stopListening();
    leave();
  };
}

function join(layer: Layer): () => void {
  layers = [...layers, layer];
  matchHistory();
  return () => {
    layers = layers.filter((other) => other !== layer);
    matchHistory();
  };
}

function handlePopState(): void {
  if (!isCatchingUp) {
    const position = getPosition();
    for (let steps = countSteps(); steps > position; steps--) {
      goBack();
    }
  }
  isCatchingUp = false;
  matchHistory();
}

function handleKey({ isComposing, key, repeat }: KeyboardEvent): void {
  // A dialog has its own answer to the key.
  const isDialogOpen = () => document.querySelector("dialog[open], [aria-modal=true]");
  if (key === "Escape" && !repeat && !isComposing && !isDialogOpen()) goBack();
}

function goBack(): void {
  layers.findLast((layer) => layer.canGoBack())?.goBack();
}

function matchHistory(): void {
  if (isCatchingUp) return;
  const steps = countSteps();
  const position = getPosition();
  for (let next = position + 1; next <= steps; next++) window.history.pushState({ steps: next }, "");
  if (position > steps) {
    isCatchingUp = true;
    window.history.go(steps - position);
  }
}

function getPosition(): number {
  return window.history.state?.steps ?? 0;
}

function countSteps(): number {
  return sum(layers.map((layer) => layer.countSteps()));
}

/** How often one can go back from a state. */
function countStepsIn(state: NavigationState | PartialState<NavigationState> | undefined): number {
  if (!state) return 0;
  const { routes, index = routes.length - 1 } = state;
  const visited =
    state.type === "tab" ? routes.filter(({ key }) => isVisited(state, key)) : routes.slice(0, index + 1);
  return visited.length - 1 + sum(visited.map((route) => countStepsIn(route.state)));
}

function isVisited({ history }: { history?: unknown[] }, key: string | undefined): boolean {
  return history?.some((entry) => (entry as { key: string }).key === key) ?? false;
}

function sum(numbers: number[]): number {
  return numbers.reduce((total, number) => total + number, 0);
}
