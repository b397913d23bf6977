/*
 * Checks the picker's layout and when its flames play. Flames answer a change between two
 * drawings, so these tests draw once and then draw again with another selection. Fake timers stand
 * in for the clock, so the burning time can be stepped through exactly.
 */
import { act, render, screen } from "@testing-library/react-native";
import { BastingPicker } from "./BastingPicker";

/**
 * Builds new options at each call, as a caller that draws again would.
 */
const picker = (
  selected: string | string[],
  labels = ["Plain-Grilled", "Hot", "Mild", "Lemon & Herb", "Garlic"],
) => (
  <BastingPicker
    onSelect={jest.fn()}
    options={labels.map((label) => ({ label, value: label }))}
    selectedValue={selected}
    testID="heat"
  />
);
/**
 * Cuts the test id down to the name of the flames: "heat-fireHot" gives "fireHot".
 */
const flames = () => screen.queryByTestId(/^heat-fire/)?.props.testID.replace("heat-", "") ?? "none";
const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each(["Plain-Grilled", "Plain"])("%s stands apart, after the heats", async (plain) => {
  await render(picker("Hot", [plain, "Hot", "Mild"]));
  expect(screen.root).toHaveTextContent(`HotMildOr are you traditional? select:${plain}`);
  expect(screen.getByRole("radio", { checked: true })).toHaveAccessibleName("Hot");
});

// "Mild" and ["Mild"] are the same selection, so nothing plays. Otherwise the last label decides,
// even when the change took one away.
test.each([
  { from: "Mild", to: ["Mild"], plays: "none" },
  { from: "Mild", to: "Lemon & Herb", plays: "fireLemonHerb" },
  { from: "Mild", to: "Plain-Grilled", plays: "firePlain" },
  { from: ["Mild"], to: ["Mild", "Hot"], plays: "fireHot" },
  { from: ["Mild", "Hot"], to: ["Mild"], plays: "fireMild" },
  { from: "Mild", to: "Garlic", plays: "none" },
  { from: "Mild", to: [], plays: "none" },
])("from $from to $to plays $plays", async ({ from, to, plays }) => {
  await render(picker(from));
  await screen.rerender(picker(to));
  expect(flames()).toBe(plays);
});

// The change to Mild at 1500 ms restarts the two seconds, so the flames still burn at 3000 and go
// at 3500. The drawing at 3000 changes nothing and must not restart them.
test("the flames go two seconds after the last change, however often the picker is drawn", async () => {
  await render(picker("Mild"));
  await screen.rerender(picker("Hot"));
  await wait(1500);
  await screen.rerender(picker("Mild"));
  await wait(1500);
  await screen.rerender(picker("Mild"));
  expect(flames()).toBe("fireMild");

  await wait(500);
  expect(flames()).toBe("none");
});
