/*
 * Presses one row in a list of four and compares everything that onSelect was given, call by call.
 */
import { fireEvent, render, screen } from "@testing-library/react-native";
import { InputList } from "./InputList";

const items = ["A", "B", "C", "D"].map((value) => ({ value, label: value, disabled: value === "D" }));

// [[]] is one call with an empty selection, while [] means no call, as for the disabled D.
// Toggling keeps the order of the values and not that of the items: C and A, then B, gives C, A,
// B.
test.each([
  { type: "radio", values: ["B"], pressed: "A", selections: [["A"]] },
  { type: "radio", values: ["B"], pressed: "B", selections: [["B"]] },
  { type: "checkbox", values: ["C", "A"], pressed: "B", selections: [["C", "A", "B"]] },
  { type: "checkbox", values: ["A", "C"], pressed: "A", selections: [["C"]] },
  { type: "basting", values: ["C"], pressed: "C", selections: [[]] },
  { type: "checkbox", values: [], pressed: "D", selections: [] },
])(
  "in a $type list with $values, a press on $pressed gives $selections",
  async ({ pressed, selections, ...list }) => {
    const given: string[][] = [];
    await render(
      <InputList {...list} items={items} onSelect={(rows) => given.push(rows.map(({ value }) => value))} />,
    );
    await fireEvent.press(screen.getByText(pressed));
    expect(given).toEqual(selections);
  },
);
