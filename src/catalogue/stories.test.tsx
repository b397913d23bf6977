/*
 * Checks the real story files in two ways: the exported components of both kits must be imported
 * by some story of their kit, and each variant must draw without a word on `console.error`. The
 * first check reads the files as text, the second renders the loaded modules through `StoryView`,
 * so all the wrappers take part.
 */
import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import { render, screen } from "@testing-library/react-native";
import { View } from "react-native";
import * as legacyKit from "@/components/legacy";
import * as designKit from "@/components/ui";
import { collectStories, type Variant } from "./collectStories";
import { StoryView } from "./StoryView";
import type { Decorator } from "./story";

// The real provider draws nothing until a device has told it the insets.
jest.mock(
  "react-native-safe-area-context",
  () => require("react-native-safe-area-context/jest/mock").default,
);

const source = join(__dirname, "..");
const paths = readdirSync(source, { recursive: true, encoding: "utf8" }).filter((path) =>
  path.endsWith(".stories.tsx"),
);
// Loaded here, so that a file that can't be loaded fails the test instead of being left out.
const modules = paths.map((path) => [path, require(join(source, path))] as const);
const entries = collectStories(Object.fromEntries(modules.map(([path, module]) => [path, () => module])));

const marked: Decorator = (Story) => (
  <View testID="place of the story">
    <Story />
  </View>
);

/** They draw nothing of their own. */
const UNSEEN = ["DarkStatusBar", "ThemeProvider"];

/**
 * Components made by `memo` or `forwardRef` are objects, known by their `type` or `render`.
 */
const isComponent = (value: unknown) =>
  typeof value === "function" ||
  (typeof value === "object" && value !== null && ("type" in value || "render" in value));

test.each([
  { kit: "ui", exported: designKit },
  { kit: "legacy", exported: legacyKit },
])("every component that the kit $kit exports has its place in a story", ({ kit, exported }) => {
  const stories = paths
    .filter((path) => path.startsWith(join("components", kit)))
    .map((path) => readFileSync(join(source, path), "utf8"))
    .join("\n");
  // Finds the name as a whole word between the braces of an import from a relative path, so "Card"
  // isn't satisfied by "CardList".
  const isShown = (name: string) => new RegExp(`import {[^}]*\\b${name}\\b[^}]*} from "\\.`).test(stories);
  const components = Object.entries(exported).filter(
    ([name, value]) => /^[A-Z]/.test(name) && isComponent(value),
  );
  // Some have two names.
  const shown = new Set(components.flatMap(([name, value]) => (isShown(name) ? value : [])));
  // Compared by value, so a component exported under two names needs only one of them in a story.
  const missing = components.filter(([name, value]) => !shown.has(value) && !UNSEEN.includes(name));
  expect(missing.map(([name]) => name)).toEqual([]);
});

// Timers started by a story don't fire on their own while it is being checked.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.restoreAllMocks());

test.each(entries.flatMap(({ variants }) => variants))("$id can be drawn", async ({ story, ...rest }) => {
  const complaints = jest.spyOn(console, "error").mockImplementation(() => {});
  // The marker goes first and is therefore innermost: it appears only if the wrappers around it
  // really draw what they are given.
  const variant: Variant = {
    ...rest,
    story: { ...story, decorators: [marked, ...(story.decorators ?? [])] },
  };

  await render(<StoryView variant={variant} />);

  // Hidden elements count too, as a story may stand in a part that is hidden from accessibility.
  expect(screen.getByTestId("place of the story", { includeHiddenElements: true })).toBeTruthy();
  // Compared with an empty list instead of a count, so that a failure prints the messages.
  expect(complaints.mock.calls).toEqual([]);
});
