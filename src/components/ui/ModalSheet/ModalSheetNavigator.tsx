/*
 * Draws a native stack from a map of screens and shares its state with them and with the overlay
 * through a context. A change in the stack updates `canGoBack`, which renews the context value and
 * redraws its readers; they navigate through `getNavigator`.
 */
import { type NavigationState, useNavigationContainerRef } from "@react-navigation/native";
import { createNativeStackNavigator } from "@react-navigation/native-stack";
import { type ComponentType, createContext, type ReactNode, useContext, useMemo, useState } from "react";
import { InnerNavigationContainer } from "@/navigation/InnerNavigationContainer";
import type { NavigationHandle } from "@/navigation/navigationService";
import { stackRules } from "@/navigation/stackRules";

type Callbacks = Record<string, (() => void) | undefined>;

type ModalSheetNavigation = {
  callbacks: Callbacks;
  canGoBack: boolean;
  /** Null until the stack is drawn. */
  getNavigator(): NavigationHandle | null;
};

type ModalSheetNavigatorProps = {
  /**
   * The keys are the route names, and `initialRouteName` should be one of them. Keep each
   * component's identity between renders, or its screen mounts anew and loses its state.
   */
  screens: Record<string, { component: ComponentType }>;
  initialRouteName: string;
  /** What the screens may call, such as closing the sheet. */
  callbacks?: Callbacks;
  /**
   * `previous` is null at each call, so a listener that compares states must remember the last one
   * itself.
   */
  onNavigationStateChange?: (previous: null, state: NavigationState | undefined) => void;
  /** Lies over every screen: a floating header. */
  children?: ReactNode;
};

/**
 * One shared object, since a fresh `{}` per render would defeat the memo below and redraw the
 * context's readers.
 */
const NO_CALLBACKS = {};
const Stack = createNativeStackNavigator();

export const ModalSheetNavigatorContext = createContext<ModalSheetNavigation | null>(null);

/** A ready-made stack of screens inside a sheet, apart from the app's own navigation. */
export function ModalSheetNavigator({
  screens,
  initialRouteName,
  callbacks = NO_CALLBACKS,
  onNavigationStateChange,
  children,
}: ModalSheetNavigatorProps) {
  const container = useNavigationContainerRef();
  const [canGoBack, setCanGoBack] = useState(false);
  // `getNavigator` reads the ref when called, so it may be taken before the stack is drawn.
  const navigation = useMemo(
    () => ({ callbacks, canGoBack, getNavigator: () => container.current }),
    [callbacks, canGoBack, container],
  );

  // One route gives false, two give true; a missing state counts as no way back.
  function handleStateChange(state: NavigationState | undefined): void {
    setCanGoBack(!!state && state.routes.length > 1);
    onNavigationStateChange?.(null, state);
  }

  // `children` stand inside the context but outside the container: they can use
  // `useModalSheetNavigator`, but React Navigation's own hooks won't find this stack there.
  return (
    <ModalSheetNavigatorContext value={navigation}>
      <InnerNavigationContainer onStateChange={handleStateChange} ref={container}>
        <Stack.Navigator
          initialRouteName={initialRouteName}
          screenOptions={{ headerShown: false }}
          UNSTABLE_router={stackRules}
        >
          {Object.entries(screens).map(([name, { component }]) => (
            <Stack.Screen component={component} key={name} name={name} />
          ))}
        </Stack.Navigator>
      </InnerNavigationContainer>
      {children}
    </ModalSheetNavigatorContext>
  );
}

export function useModalSheetNavigator(): ModalSheetNavigation {
  const navigation = useContext(ModalSheetNavigatorContext);
  if (!navigation) throw new Error("useModalSheetNavigator must be used within a ModalSheetNavigator");
  return navigation;
}
