import {
  CommonActions,
  NavigationContainer,
  type ParamListBase,
  useNavigationContainerRef,
} from "@react-navigation/native";
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { InnerNavigationContainer } from "@/navigation/InnerNavigationContainer";
import type { NavigationHandle } from "@/navigation/navigationService";
import { createStack } from "@/navigation/navigators/createStack";
import { ModalWindow } from "./ModalWindow";
import { Pressable } from "./Pressable";
import { Text } from "./Text";

/** "Home" has a button, another in a stack of its own, and one in a dialog. "Offers" can cover it, with one button. */
async function openScreens() {
  const pressed: string[] = [];
  const Button = ({ name }: { name: string }) => (
    <Pressable onPress={() => pressed.push(name)} testID={name}>
      <Text>{name}</Text>
    </Pressable>
  );
  const Inner = createStack({ Menu: () => () => <Button name="inside" /> });
  const Home = () => (
    <>
      <Button name="home" />
      <InnerNavigationContainer>
        <Inner />
      </InnerNavigationContainer>
      <ModalWindow name="Notice" visible>
        <Button name="dialog" />
      </ModalWindow>
    </>
  );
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

  const tap = (name: string, nativeEvent: object) =>
    fireEvent.press(screen.getByTestId(name, { includeHiddenElements: true }), {
      currentTarget: name,
      nativeEvent,
    });

  return {
    pressed,
    open: () => act(() => container.dispatch(CommonActions.navigate("Offers"))),
    /** A browser says how many clicks came in a row. */
    press: (name: string, clicks?: number) => tap(name, { detail: clicks }),
    tap,
  };
}

test("under another screen only a dialog takes presses", async () => {
  const { open, press, pressed } = await openScreens();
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
  await press("offers", 2);
  expect(pressed).toEqual(["home", "home"]);

  await press("offers", 1);
  expect(pressed).toEqual(["home", "home", "offers"]);
});

test.each([
  { button: "home", second: { pageX: 205, pageY: 490, timestamp: 1_200 }, counts: false },
  { button: "home", second: { pageX: 205, pageY: 490, timestamp: 1_400 }, counts: true },
  // The next row of a narrow list, 36 points away, when each is tapped 7 off its middle.
  { button: "home", second: { pageX: 200, pageY: 522, timestamp: 1_200 }, counts: true },
  { button: "dialog", second: { pageX: 205, pageY: 490, timestamp: 1_200 }, counts: true },
])(
  "after a tap on a dialog, one on $button at $second counts: $counts",
  async ({ button, counts, second }) => {
    const { pressed, tap } = await openScreens();
    await tap("dialog", { pageX: 200, pageY: 500, timestamp: 1_000 });
    await tap(button, second);
    expect(pressed).toEqual(counts ? ["dialog", button] : ["dialog"]);
  },
);
