/*
 * Tests how an icon's name and colours are resolved, what a screen reader is told, and what is
 * logged for names that are not exact. The tests render the real drawings and collect log lines
 * through a watcher, which each of them stops again at its end.
 */
import { render, screen } from "@testing-library/react-native";
import { colors } from "@/constants";
import { type LogLine, watchLog } from "@/services/logger";
import { Icon } from "./Icon";
import { icons } from "./icons";
import { Pressable } from "./Pressable";

test("a drawing gets colours by name, from groups too, or as they are", async () => {
  // The spy still draws the real icon; it only records the props that reach the drawing.
  const draw = jest.spyOn(icons, "angleLeft");
  await render(
    <>
      <Icon name="angle-left" fill="grey300" stroke="offerBoth.labelColor" />
      <Icon name="angleLeft" fill="#6B7280" width="20%" testID="back" />
    </>,
  );
  const pink = colors.offerBoth.labelColor;
  // The first icon has no `testID` and gets its name instead. The second has no stroke, so its
  // `color` falls back to the fill.
  expect(draw.mock.calls.map(([props]) => props)).toMatchObject([
    { fill: "#B9B9B9", stroke: pink, color: pink, width: 24, testID: "angle-left" },
    { fill: "#6B7280", stroke: undefined, color: "#6B7280", width: "20%", testID: "back" },
  ]);
  expect(screen.getByLabelText("angle-left")).toBeTruthy();
});

test("a screen reader doesn't stop once more at the icon of a button", async () => {
  await render(
    <Pressable accessibilityLabel="Close" accessibilityRole="button" onPress={() => {}}>
      <Icon name="cross" />
    </Pressable>,
  );
  expect(screen.getByRole("button", { name: "Close" })).toBeTruthy();
  // The button's own label is enough; the icon inside must not bring a second one.
  expect(screen.queryByLabelText("cross")).toBeNull();
});

test("a misspelt name draws nothing and is logged", async () => {
  const lines: LogLine[] = [];
  const stopWatching = watchLog((line) => lines.push(line));
  await render(<Icon name="angel-left" />);
  expect(screen.toJSON()).toBeNull();
  // The array has to match in length too, so a second log line would fail the test.
  expect(lines).toMatchObject([{ level: "warn", message: "icon named angel-left does not exist" }]);
  stopWatching();
});

test("every icon is found by its hyphenated name without a warning; a looser spelling is drawn with one", async () => {
  // Puts a hyphen before each capital and lowers the case: "angleLeft" becomes "angle-left".
  const names = Object.keys(icons).map((key) => key.replace(/[A-Z]/g, "-$&").toLowerCase());
  const lines: LogLine[] = [];
  const stopWatching = watchLog((line) => lines.push(line));
  await render(
    <>
      {names.map((name) => (
        <Icon key={name} name={name} />
      ))}
      <Icon name="angle_left" />
    </>,
  );
  stopWatching();
  // One more than the names, for the loosely spelt icon, which is drawn all the same.
  expect(screen.getAllByRole("image")).toHaveLength(names.length + 1);
  // A single line in the log shows that none of the hyphenated names caused a warning.
  expect(lines).toMatchObject([
    { message: "icon named angle_left should be written angleLeft or angle-left" },
  ]);
});
