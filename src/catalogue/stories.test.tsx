import { readdirSync } from "node:fs";
import { join } from "node:path";
import { render, screen } from "@testing-library/react-native";
import { View } from "react-native";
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

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.restoreAllMocks());

test.each(entries.flatMap(({ variants }) => variants))("$id can be drawn", async ({ story, ...rest }) => {
  const complaints = jest.spyOn(console, "error").mockImplementation(() => {});
  const variant: Variant = {
    ...rest,
    story: { ...story, decorators: [marked, ...(story.decorators ?? [])] },
  };

  await render(<StoryView variant={variant} />);

  expect(screen.getByTestId("place of the story", { includeHiddenElements: true })).toBeTruthy();
  expect(complaints.mock.calls).toEqual([]);
});
