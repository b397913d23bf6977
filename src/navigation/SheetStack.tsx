import {
  createNavigatorFactory,
  type DefaultNavigatorOptions,
  type NavigationProp,
  type ParamListBase,
  type RouteProp,
  type StackActionHelpers,
  StackActions,
  type StackNavigationState,
  StackRouter,
  type StackRouterOptions,
  type TypedNavigator,
  useNavigationBuilder,
} from "@react-navigation/native";
import { useLayoutEffect, useRef, useState } from "react";
import { Layer } from "@/components/ui/Layer";
import { RouteSheet } from "./RouteSheet";
import type { RouteName, RouteParams } from "./routes";

export type SheetOptions = {
  /** What a screen reader calls the sheet. */
  title?: string;
  /** False while the sheet must stay, such as during a payment. */
  enablePanDownToClose?: boolean;
};

type NoEvents = Record<never, never>;
type SheetNavigation<
  Params extends ParamListBase = RouteParams,
  Name extends keyof Params = keyof Params,
> = NavigationProp<Params, Name, undefined, StackNavigationState<Params>, SheetOptions> &
  StackActionHelpers<Params>;

/** What the screen of a sheet is given. */
export type SheetProps<Name extends RouteName> = {
  navigation: SheetNavigation<RouteParams, Name>;
  route: RouteProp<RouteParams, Name>;
};

/** The first route fills the screen; later ones slide over it as sheets. */
export const SheetStack: TypedNavigator<{
  ParamList: RouteParams;
  NavigatorID: undefined;
  State: StackNavigationState<RouteParams>;
  ScreenOptions: SheetOptions;
  EventMap: NoEvents;
  NavigationList: { [Name in RouteName]: SheetNavigation<RouteParams, Name> };
  Navigator: typeof SheetNavigator;
}> = createNavigatorFactory(SheetNavigator)();

type SheetNavigatorProps = DefaultNavigatorOptions<
  ParamListBase,
  undefined,
  StackNavigationState<ParamListBase>,
  SheetOptions,
  NoEvents,
  SheetNavigation<ParamListBase>
>;

const useSheetBuilder = (props: SheetNavigatorProps) =>
  useNavigationBuilder<
    StackNavigationState<ParamListBase>,
    StackRouterOptions,
    StackActionHelpers<ParamListBase>,
    SheetOptions,
    NoEvents
  >(StackRouter, props);
type Descriptors = ReturnType<typeof useSheetBuilder>["descriptors"];

function SheetNavigator(props: SheetNavigatorProps) {
  const { state, descriptors, navigation, NavigationContent } = useSheetBuilder(props);
  const { sheets, forget } = useSheets(state.routes, descriptors);
  const [base] = state.routes;
  const [lastOpened, setLastOpened] = useState<string>();
  const lastOpenedIndex = state.routes.findIndex(({ key }) => key === lastOpened);

  /** Called once the sheet is out of sight. False when its screen refuses to go. */
  function leave(key: string): boolean {
    const isOpen = () => navigation.getState().routes.some((route) => route.key === key);
    if (isOpen()) navigation.dispatch({ ...StackActions.pop(), source: key, target: state.key });
    if (isOpen()) return false;
    forget(key);
    return true;
  }

  return (
    <NavigationContent>
      <Layer isCovered={state.index > 0}>{base && descriptors[base.key]?.render()}</Layer>
      {sheets.map(({ route, options: { title, ...options }, render }, index) => (
        <Layer key={route.key} isCovered={index < state.index - 1} name={title} takesFocus>
          <RouteSheet
            isCovered={index < state.index - 1}
            isOpen={route.key in descriptors}
            isOutOfSight={index < lastOpenedIndex - 1}
            onClosed={() => leave(route.key)}
            // The first one covers no other.
            onOpened={() => index > 0 && setLastOpened(route.key)}
            {...options}
          >
            {render()}
          </RouteSheet>
        </Layer>
      ))}
    </NavigationContent>
  );
}

/** The open sheets, and above them the closed ones as long as they slide away. */
function useSheets(routes: StackNavigationState<ParamListBase>["routes"], descriptors: Descriptors) {
  const [drawn, setDrawn] = useState({ routes, sheets: [] as Descriptors[string][] });
  // With an older descriptor, all buttons of a closed sheet would be drawn again for its last slide.
  const lastDescriptors = useRef(descriptors);
  useLayoutEffect(() => {
    lastDescriptors.current = descriptors;
  });
  if (drawn.routes !== routes) {
    const open = routes.slice(1).flatMap(({ key }) => descriptors[key] ?? []);
    const leaving = drawn.sheets
      .filter(({ route }) => !(route.key in descriptors))
      .map((sheet) => lastDescriptors.current[sheet.route.key] ?? sheet);
    setDrawn({ routes, sheets: [...open, ...leaving] });
  }
  return {
    sheets: drawn.sheets.map((sheet) => descriptors[sheet.route.key] ?? sheet),
    forget: (key: string) =>
      setDrawn(({ routes, sheets }) => ({ routes, sheets: sheets.filter(({ route }) => route.key !== key) })),
  };
}
