/*
 * Taps buttons on a stack's screens, in an inner stack and in a dialog, and checks which taps
 * reach their handlers. openScreens draws them all and returns the names that counted, in order,
 * with ways to tap and to open or close "Offers". Each tap brings its own click count or its own
 * place and time, so the tests need neither a layout nor a wait.
 */
import {
  CommonActions,
  NavigationContainer,
  type ParamListBase,
  useNavigationContainerRef,
} from "@react-navigation/native";
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { useState } from "react";
import { InnerNavigationContainer } from "@/navigation/InnerNavigationContainer";
import type { NavigationHandle } from "@/navigation/navigationService";
import { createStack } from "@/navigation/navigators/createStack";
import { ModalWindow } from "./ModalWindow";
import { Pressable } from "./Pressable";
import { Text } from "./Text";

/**
 * "Home" has two rows and a third that "more" brings, a button in a stack of its own, and one in a dialog. "Offers" can
 * cover it, with one button.
 */
async function openScreens() {
  const pressed: string[] = [];
  const Button = ({ name, onPress }: { name: string; onPress?: () => void }) => {
    const handlePress = () => {
      pressed.push(name);
      onPress?.();
    };
    return (
      <Pressable onPress={handlePress} testID={name}>
        <Text>{name}</Text>
      </Pressable>
    );
  };
  const Inner = createStack({ Menu: () => () => <Button name="inside" /> });
  const Home = () => {
    const [hasMore, setHasMore] = useState(false);
    return (
      <>
        <Button name="home" />
        <Button name="next row" />
        <Button name="more" onPress={() => setHasMore(true)} />
        {hasMore && <Button name="new row" />}
        <InnerNavigationContainer>
          <Inner />
        </InnerNavigationContainer>
        <ModalWindow name="Notice" visible>
          <Button name="dialog" />
        </ModalWindow>
      </>
    );
  };
  const Stack = createStack({ Home: () => Home, Offers: () => () => <Button name="offers" /> });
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

  // Kept by name, so that two taps on one button carry the same view: the hook compares buttons by
  // identity and reads isConnected to learn whether the first is still there.
  const views: Record<string, { isConnected: boolean }> = {};
  // A plain object would be copied into each event.
  const viewOf = (name: string) => (views[name] ??= Object.assign(() => {}, { isConnected: true }));
  // Hidden elements are included because the tests also press buttons on a screen that lies under
  // "Offers".
  const tap = (name: string, nativeEvent: object) =>
    fireEvent.press(screen.getByTestId(name, { includeHiddenElements: true }), {
      currentTarget: viewOf(name),
      nativeEvent,
    });

  return {
    pressed,
    open: () => act(() => container.dispatch(CommonActions.navigate("Offers"))),
    close: () => act(() => container.dispatch(CommonActions.goBack())),
    /** A browser says how many clicks came in a row. */
    press: (name: string, clicks?: number) => tap(name, { detail: clicks }),
    tap,
    viewOf,
  };
}

test("under another screen only a dialog takes presses", async () => {
  const { open, press, pressed } = await openScreens();
  // These presses have neither a click count nor a place, so none is taken for a second tap, and
  // only the screen's state decides.
  for (const name of ["home", "inside", "dialog"]) await press(name);
  expect(pressed).toEqual(["home", "inside", "dialog"]);

  await open();
  for (const name of ["home", "inside", "dialog", "offers"]) await press(name);
  expect(pressed.slice(3)).toEqual(["dialog", "offers"]);
});

test("the second click of a double click counts only on the button of the first", async () => {
  const { open, press, pressed } = await openScreens();
  await press("home", 1);
  await press("home", 2);
  await open();
  // Dropped for its count of 2, since its button isn't the one that counted last. The second press
  // on "home" passed because the same button skips that check.
  await press("offers", 2);
  expect(pressed).toEqual(["home", "home"]);

  await press("offers", 1);
  expect(pressed).toEqual(["home", "home", "offers"]);
});

test("a tap that closes a screen is followed by none on the one below, though the first still slides away", async () => {
  const { close, open, pressed, tap } = await openScreens();
  await open();
  await tap("offers", { pageX: 200, pageY: 500, timestamp: 1_000 });
  await close();
  // 39 points and 250 ms after the first, so within 40 points and 400 ms. The wider reach holds
  // although the first button's view is still connected, because the two buttons are on different
  // screens.
  await tap("home", { pageX: 200, pageY: 539, timestamp: 1_250 });
  expect(pressed).toEqual(["offers"]);
});

// Where the first button stays and nothing opens or closes, the reach is 20 points: 5 is a second
// tap, 22 is the next row. Where it is gone, has brought the second button, or lies on another
// screen or in a dialog, the reach is 40. Both limits are exclusive, so 40 points or 400 ms
// already count.
test.each([
  { first: "home", second: "home", apart: 5, counts: true },
  { first: "home", second: "next row", apart: 5, counts: false },
  { first: "home", second: "next row", apart: 5, ms: 400, counts: true },
  // Two rows of a narrow list are 36 points apart, and each is tapped 7 off its middle.
  { first: "home", second: "next row", apart: 22, counts: true },
  { first: "home", second: "next row", apart: 39, isFirstGone: true, counts: false },
  { first: "home", second: "next row", apart: 40, isFirstGone: true, counts: true },
  { first: "more", second: "new row", apart: 39, counts: false },
  { first: "home", second: "inside", apart: 39, counts: false },
  { first: "dialog", second: "home", apart: 39, counts: false },
])(
  "after a tap on $first, one on $second counts: $counts ($apart points away)",
  async ({ apart, counts, first, isFirstGone = false, ms = 250, second }) => {
    const { pressed, tap, viewOf } = await openScreens();
    // The hook's last press outlives a test. As these tests start again at 1000, no time has
    // passed since it by their clock, and this tap can't be taken for its second.
    await tap(first, { pageX: 200, pageY: 500, timestamp: 1_000 });
    viewOf(first).isConnected = !isFirstGone;
    await tap(second, { pageX: 200, pageY: 500 + apart, timestamp: 1_000 + ms });
    expect(pressed).toEqual(counts ? [first, second] : [first]);
  },
);
