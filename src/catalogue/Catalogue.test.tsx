/*
 * Drives the whole catalogue from the outside: small story modules are built in memory, pass
 * through `collectStories`, and are shown by `Catalogue` as the app would show them. The component
 * they draw counts its own presses, so kept or lost state can be read from its text, and it throws
 * for one label. Storage is emptied before each test, because a remembered selection would
 * otherwise decide what the next one opens. `console.error` is muted, since stories that can't be
 * loaded or drawn are reported there.
 */
import AsyncStorage from "@react-native-async-storage/async-storage";
import { fireEvent, render, screen } from "@testing-library/react-native";
import { useState } from "react";
import { Text } from "react-native";
import { fillIn, press } from "../../testing/steps";
import { Catalogue } from "./Catalogue";
import { collectStories, type StoryIndex } from "./collectStories";
import type { Args, Decorator, Meta, Story } from "./story";

jest.mock(
  "react-native-safe-area-context",
  () => require("react-native-safe-area-context/jest/mock").default,
);

function Counter({ label, onPress }: Args) {
  const [presses, setPresses] = useState(0);
  // Thrown while drawing, not in a handler, because an error boundary catches only the former.
  if (label === "broken") throw new Error("No such store");
  const handlePress = () => {
    setPresses(presses + 1);
    if (typeof onPress === "function") onPress(presses + 1);
  };
  return <Text onPress={handlePress}>{`${label} ${presses}`}</Text>;
}

function file(meta: Partial<Meta>, stories: Record<string, Story>): StoryIndex[string] {
  const argTypes = { onPress: { action: "pressed" } };
  // `meta` is spread last, so a test can replace the title or add decorators and still keep the
  // counter as its component.
  return () => ({ default: { title: "UI/Counter", component: Counter, argTypes, ...meta }, ...stories });
}

const counters = {
  "counter.stories.tsx": file(
    {},
    {
      Apples: { args: { label: "apples" } },
      Broken: { args: { label: "broken" } },
      Pears: { args: { label: "pears" } },
    },
  ),
};

const open = (index: StoryIndex) => render(<Catalogue entries={collectStories(index)} />);

beforeEach(async () => {
  await AsyncStorage.clear();
  jest.spyOn(console, "error").mockImplementation(() => {});
});
afterEach(() => jest.restoreAllMocks());

test("lists files by path and variants by name, merges equal titles and leaves out what can't be loaded", () => {
  const entries = collectStories({
    c: file({ title: "UI/Card" }, { Default: { name: "later" }, apple: {} }),
    b: () => {
      throw new Error("Broken");
    },
    Z: file({ title: "UI/Zebra" }, { Default: {} }),
    a: file({ title: "UI/Card" }, { Default: { name: "earlier" }, AllStates: {} }),
  });

  // Paths sort by character code, so "Z" comes before "a". Both `a` and `c` are titled "UI/Card":
  // `c` is read later and replaces `Default`, while `AllStates` stays. `b` throws and adds
  // nothing.
  expect(entries.map(({ title, variants }) => [title, ...variants.map(({ label }) => label)])).toEqual([
    ["UI/Zebra", "Default"],
    ["UI/Card", "All States", "later", "apple"],
  ]);
});

test("a control changes the story without taking its state, and its presses are listed", async () => {
  await open(counters);
  await fireEvent.press(await screen.findByText("apples 0"));
  await press("Controls");
  await fillIn({ label: "plums" });
  // The 1 was counted before the edit. A remounted counter would read "plums 0".
  expect(screen.getByText("plums 1")).toBeTruthy();

  await press("Actions (1)");
  expect(screen.getByText("pressed 1")).toBeTruthy();
});

test("a story that fails leaves the catalogue working, and the selection survives a restart", async () => {
  const { unmount } = await open(counters);
  await press("Next story");
  expect(screen.getByText("Error: No such store")).toBeTruthy();
  await press("Stories");
  await press("Pears");
  await unmount();

  const again = await open(counters);
  expect(await screen.findByText("pears 0")).toBeTruthy();
  await again.unmount();

  // The stored id of Pears matches nothing in this index, so the first variant is shown.
  await open({ other: file({}, { Figs: { args: { label: "figs" } } }) });
  expect(await screen.findByText("figs 0")).toBeTruthy();
});

test("the first wrapper of a list is the innermost, and a variant's stand inside its module's", async () => {
  const adding =
    (word: string): Decorator =>
    (Story, { args }) => <Story args={{ label: `${args.label} ${word}` }} />;
  const variant = { args: { label: "outside" }, decorators: [adding("variant")] };
  // Wrappers run from the outside in, each adding its word to the args it was given: "second",
  // then "first", then "variant".
  await open({ only: file({ decorators: [adding("first"), adding("second")] }, { Default: variant }) });

  expect(await screen.findByText("outside second first variant 0")).toBeTruthy();
});
