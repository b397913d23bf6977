import { getUnit } from "./getUnit";

test.each([
  { term: "3/15", unit: "3" },
  { term: "Unit 3/15 Smith Street", unit: "3" },
  { term: "PH1/20", unit: "PH1" },
  { term: "Tower B 12/20", unit: "Tower B 12" },
  { term: "20", unit: undefined },
])("$term is the door of unit $unit", ({ term, unit }) => {
  expect(getUnit([{ value: term }, { value: "Kavanagh Street" }])).toBe(unit);
});
