/*
 * Mounts the bar, feeds it the layout and scroll events a device would send, then changes the
 * selection and compares the recorded `scrollTo` calls. The order matters: the row's width, its
 * offset and the pills' places must be known before a selection's timer runs out, as the bar reads
 * them only then.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { ScrollView } from "react-native";
import { MenuFilterBar } from "./MenuFilterBar";

const filters = ["a", "b", "c", "d", "e"].map((id) => ({ id, label: id }));
const bar = (selected?: string) => (
  <MenuFilterBar filters={filters} onFilterPress={() => {}} selectedFilter={selected} />
);
const scrollTo = jest.spyOn(ScrollView.prototype, "scrollTo");

// The spy lives as long as the module, so calls from one case would otherwise count in the next.
beforeEach(() => {
  jest.useFakeTimers();
  scrollTo.mockClear();
});

/** A row of 300 whose pills are 100 wide and start at 10, 120, 230 and so on. */
async function layOut(offset: number) {
  await render(bar());
  // The row is found by its `horizontal` prop, and its pills below by their `onLayout`.
  const [row] = screen.container.queryAll(({ props }) => props.horizontal);
  await fireEvent(row!, "layout", { nativeEvent: { layout: { x: 0, width: 300 } } });
  await fireEvent.scroll(row!, { nativeEvent: { contentOffset: { x: offset } } });
  for (const [index, pill] of row!.queryAll(({ props }) => props.onLayout).entries()) {
    await fireEvent(pill, "layout", { nativeEvent: { layout: { x: 10 + index * 110, width: 100 } } });
  }
}

/**
 * Rendering again with another `selectedFilter` starts the bar's timer, which only the faked clock
 * can end.
 */
async function select(id: string, waitMs: number) {
  await screen.rerender(bar(id));
  await act(() => jest.advanceTimersByTime(waitMs));
}

// Pill "d" spans 340 to 440. At offset 0 the limit is 300 - 16 = 284, so the row moves to 440 -
// 300 + 16 = 156. From 200, "b" starts at 120, left of 216, which gives 120 - 16 = 104. The first
// pill goes to 0, and an unknown id has no place to scroll to.
test.each([
  { offset: 0, pill: "b", targets: [] },
  { offset: 0, pill: "d", targets: [156] },
  { offset: 200, pill: "b", targets: [104] },
  { offset: 200, pill: "a", targets: [0] },
  { offset: 0, pill: "unknown", targets: [] },
])("from $offset, selecting $pill scrolls to $targets", async ({ offset, pill, targets }) => {
  await layOut(offset);
  await select(pill, 100);
  expect(scrollTo.mock.calls).toEqual(targets.map((x) => [{ x, animated: true }]));
});

// At 99 ms the timer for "d" is one short of firing, and the next selection clears it. Only "e"
// scrolls, to 550 - 300 + 16 = 266.
test("a selection that is overtaken doesn't move the row", async () => {
  await layOut(0);
  await select("d", 99);
  await select("e", 100);
  expect(scrollTo.mock.calls).toEqual([[{ x: 266, animated: true }]]);
});
