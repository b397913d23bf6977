/*
 * Runs the rules of `stackRules` in a small real navigator and reads the outcome from its state,
 * as the screens draw nothing. `openRoutes` builds the stacks, opens the named routes in turn and
 * hands out each screen's own `navigation`, so that a test can act for a screen that is covered or
 * already closed.
 */
import {
  CommonActions,
  NavigationContainer,
  type ParamListBase,
  useNavigationContainerRef,
} from "@react-navigation/native";
import { act, render } from "@testing-library/react-native";
import { closeOwnRoute } from "./closeOwnRoute";
import type { NavigationHandle } from "./navigationService";
import { createStack } from "./navigators/createStack";
import type { RouteName, ScreenProps } from "./routes";

/** Opens the routes one over the other. "Join" is the first screen of a stack inside the stack. */
async function openRoutes(...names: RouteName[]) {
  const given: Partial<
    Record<RouteName, Pick<ScreenProps<RouteName>["navigation"], "goBack" | "dispatch" | "getState">>
  > = {};
  function Screen<Name extends RouteName>({ navigation, route }: ScreenProps<Name>) {
    // Keyed by route name and kept after the screen closes. GroupOrderTypeModal never gets an
    // entry, since its screen is a stack: Join stands there instead.
    given[route.name] = navigation;
    return null;
  }
  const Inner = createStack({ Join: () => Screen });
  const Stack = createStack({
    Home: () => Screen,
    Offers: () => Screen,
    OfferDetail: () => Screen,
    GroupOrderTypeModal: () => Inner,
  });
  let container!: NavigationHandle;
  function App() {
    const ref = useNavigationContainerRef<ParamListBase>();
    container = ref;
    return (
      <NavigationContainer ref={ref}>
        <Stack />
      </NavigationContainer>
    );
  }
  await render(<App />);
  const goTo = (name: RouteName, params?: object) =>
    act(() => container.dispatch(CommonActions.navigate(name, params)));
  for (const name of names) await goTo(name);
  const getState = () => container.getRootState();
  return { given, goTo, getState, getOpen: () => getState()?.routes.map(({ name }) => name) };
}

test("back twice closes one screen", async () => {
  const { given, getOpen } = await openRoutes("Offers", "OfferDetail");
  // Both calls fall in one `act`. The first leaves Home and Offers; the second still names
  // OfferDetail as its source, which is no longer on top, so the state stays.
  await act(() => {
    given.OfferDetail!.goBack();
    given.OfferDetail!.goBack();
  });
  expect(getOpen()).toEqual(["Home", "Offers"]);
});

test("a covered screen can't go back, but can close itself", async () => {
  const { given, getOpen } = await openRoutes("Offers", "OfferDetail");
  await act(() => given.Offers!.goBack());
  expect(getOpen()).toEqual(["Home", "Offers", "OfferDetail"]);

  await act(() => closeOwnRoute(given.Offers!));
  expect(getOpen()).toEqual(["Home", "OfferDetail"]);
});

test("back from the first screen of an inner stack closes that stack", async () => {
  const { given, getOpen } = await openRoutes("Offers", "GroupOrderTypeModal");
  // Join is alone in its stack, which therefore passes the action outwards. The outer stack
  // doesn't know Join's key and accepts it only because the inner one has checked it.
  await act(() => given.Join!.goBack());
  expect(getOpen()).toEqual(["Home", "Offers"]);
});

test("going to the screen in front draws nothing again, unless it brings something new", async () => {
  const { getState, goTo } = await openRoutes("Offers");
  const state = getState();
  await goTo("Offers");
  // `toBe` asks for the very same object, as an equal copy would still make the navigators draw
  // again.
  expect(getState()).toBe(state);

  await goTo("Offers", { id: "1" });
  expect(getState()?.routes.at(-1)).toMatchObject({ name: "Offers", params: { id: "1" } });
  // The route in front now has params, so this move isn't skipped, and it clears them.
  await goTo("Offers");
  expect(getState()?.routes.at(-1)?.params).toBeUndefined();
});
