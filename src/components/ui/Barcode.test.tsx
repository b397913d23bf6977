/*
 * Checks the drawn barcode by reading its SVG path back into modules and comparing them with the
 * encoder's own output. Nothing is drawn before a width is known, so a test has to send a layout
 * event before it looks for bars. The rest covers bad values, which throw from the bare component
 * and are logged by the contained one.
 */
import { fireEvent, render, screen } from "@testing-library/react-native";
import Code128 from "jsbarcode/bin/barcodes/CODE128/CODE128_AUTO";
import { logger } from "@/services/logger";
import { Barcode } from "./Barcode";
import { ContainedBarcode } from "./ContainedBarcode";
import { Text } from "./Text";

// React prints each error that a boundary catches.
beforeEach(() => jest.spyOn(console, "error").mockImplementation(() => {}));
afterEach(() => jest.restoreAllMocks());

const layOut = (width: number) =>
  fireEvent(screen.getByTestId("code"), "layout", { nativeEvent: { layout: { width } } });
const getPath = (): string | undefined => screen.container.queryAll(({ props }) => props.d)[0]?.props.d;

/** What a scanner sees in the middle of each module. */
function scan(moduleWidth: number, moduleCount: number): string {
  // The pattern demands a height of 72 and a return stroke as wide as the bar. A rectangle of
  // another shape is not matched and reads as light.
  const bars = [...getPath()!.matchAll(/M([\d.]+),0h([\d.]+)v72h-\2z/g)].map(([, x, width]) => ({
    from: Number(x),
    to: Number(x) + Number(width),
  }));
  const isDark = (x: number) => bars.some(({ from, to }) => from < x && x < to);
  // Sampling at the centre, 1.485 for the first module of 2.97, keeps rounding at the bars' edges
  // out of the result.
  return Array.from({ length: moduleCount }, (_, index) => Number(isDark((index + 0.5) * moduleWidth))).join(
    "",
  );
}

// The widths are cut to two decimals: 300 / 101 modules gives 2.97, and 328 / 123 gives 2.66.
test.each([
  { value: "123456789012", width: 300, moduleWidth: 2.97 },
  { value: "ARD1234567", width: 328, moduleWidth: 2.66 },
])(
  "the bars of $value are the encoder's, $moduleWidth to a module",
  async ({ value, width, moduleWidth }) => {
    const { data } = new Code128(value, {}).encode();
    await render(<Barcode height={72} testID="code" value={value} />);
    expect(getPath()).toBeUndefined();

    // The symbol opens with a bar two modules wide. One module more than the data is scanned, and
    // it must be light.
    await layOut(width);
    expect(getPath()).toContain(`M0,0h${2 * moduleWidth}v72`);
    expect(scan(moduleWidth, data.length + 1)).toBe(`${data}0`);
  },
);

// "é123" passes the encoder's check, which skips the first character, and fails in the encoding
// itself. Both ways must end in the same message.
test.each([
  { props: { value: "" }, message: "Invalid barcode for selected format." },
  { props: { value: "café" }, message: "Invalid barcode for selected format." },
  { props: { value: "é123" }, message: "Invalid barcode for selected format." },
  { props: { value: "123", format: "EAN13" }, message: "Invalid barcode format." },
])("$props raises: $message", async ({ props, message }) => {
  await expect(render(<Barcode {...props} />)).rejects.toThrow(message);
});

test("contained, a bad value is logged and leaves the page standing, and a good one is drawn after it", async () => {
  const logError = jest.spyOn(logger, "error").mockImplementation(() => {});
  const page = (value: string) => (
    <>
      <Text>Free chips</Text>
      <ContainedBarcode testID="code" value={value} />
    </>
  );
  await render(page(""));
  expect(screen.getByText("Free chips")).toBeTruthy();
  expect(screen.queryByTestId("code")).toBeNull();

  // Drawing the same bad value again must not log it again: the last assertion allows one entry in
  // all.
  await screen.rerender(page(""));
  await screen.rerender(page("CHIPS"));
  await layOut(300);
  expect(getPath()).toBeDefined();
  expect(logError.mock.calls).toEqual([
    [expect.any(String), { error: new Error("Invalid barcode for selected format.") }],
  ]);
});
