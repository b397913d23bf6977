/*
 * Pins down how utility properties become React Native styles, first on the bare function and then
 * on rendered texts. The first table compares the whole result of `resolveStyleProps`; the second
 * checks who wins when a variant, a property and a style compete.
 */
import { render, screen } from "@testing-library/react-native";
import { A, Body, colors, H2, Label, theme } from ".";
import { resolveStyleProps } from "./resolveStyleProps";

// With a step of 12 pixels, 3 gives 36 and -8 gives -96, while 1.5, 11 and -100 match no step and
// stay pixels. Offsets have no negative steps, so `top: -7` stays -7.
test.each([
  [{ mb: 3 }, { marginBottom: 36 }],
  [{ pt: "1" }, { paddingTop: 12 }],
  [{ px: 1.5 }, { paddingLeft: 1.5, paddingRight: 1.5 }],
  [
    { mt: -8, mb: -100 },
    { marginTop: -96, marginBottom: -100 },
  ],
  [
    { top: -7, left: 2, right: 11 },
    { top: -7, left: 24, right: 11 },
  ],
  [
    { ml: "6px", mr: "auto", width: "50%", height: 2 },
    { marginLeft: 6, marginRight: "auto", width: "50%", height: 2 },
  ],
  [
    { pt: 0, p: 1, py: 2 },
    { paddingTop: 0, paddingBottom: 24, paddingLeft: 12, paddingRight: 12 },
  ],
  [
    { bg: "neonRed", color: "#123456", mt: null },
    { backgroundColor: colors.neonRed, color: "#123456" },
  ],
  [{ border: "2px solid grey300" }, { borderWidth: 2, borderStyle: "solid", borderColor: colors.grey300 }],
  [
    { fontWeight: "600", fontSize: "16px" },
    { fontWeight: "600", fontSize: 16 },
  ],
] as const)("%j is drawn as %j", (props, style) => {
  // `testID` rides along in each row to prove that a property that is no style comes back in
  // `rest`. A null one, such as `mt`, must turn up in neither part.
  const resolved = resolveStyleProps({ ...props, testID: "box" }, theme);
  expect(resolved).toEqual({ style, rest: { testID: "box" } });
});

test.each([
  {
    rule: "a text's own size wins over a property",
    text: (
      <Body fontSize={30} variant={3}>
        x
      </Body>
    ),
    style: { fontSize: 16 },
  },
  { rule: "an unknown variant is the first", text: <Body variant={6}>x</Body>, style: { fontSize: 20 } },
  {
    rule: "a property sets what the text leaves open",
    text: (
      <Label fontSize="16px" variant={2}>
        x
      </Label>
    ),
    style: { fontSize: 16 },
  },
  {
    rule: "a style wins over both",
    text: (
      <A color="grey700" style={{ color: "red" }}>
        x
      </A>
    ),
    style: { color: "red" },
  },
  {
    rule: "a heading takes its margins as a record",
    text: <H2 margin={{ mb: 2 }}>x</H2>,
    style: { marginBottom: 24 },
  },
])("$rule", async ({ text, style }) => {
  await render(text);
  expect(screen.getByText("x")).toHaveStyle(style);
});
