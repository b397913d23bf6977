/*
 * Checks which source the hook makes for a box of a given size, and that it hands back the same
 * object while source and size stay the same.
 */
import { renderHook } from "@testing-library/react-native";
import { useOptimizedImageSource } from "./useOptimizedImageSource";

const CHIPS = "https://assets.ardels.example/chips.png";

test.each([
  { source: "", drawn: null },
  { source: undefined, drawn: null },
  { source: 7, drawn: 7 },
  { source: { uri: "" }, drawn: { uri: "" } },
  { source: { uri: "file:///chips.png", scale: 2 }, drawn: { uri: "file:///chips.png" } },
  { source: { uri: CHIPS }, drawn: { uri: expect.stringContaining("w=64&h=48") } },
])("$source is drawn as $drawn", async ({ source, drawn }) => {
  const { result } = await renderHook(() => useOptimizedImageSource(source, { width: 64, height: 48 }));
  expect(result.current).toEqual(drawn);
});

test("a picture keeps its source until its box changes", async () => {
  const { result, rerender } = await renderHook(
    (width: number) => useOptimizedImageSource(CHIPS, { width, height: 48 }),
    { initialProps: 64 },
  );
  const first = result.current;
  await rerender(64);
  // Identity, not equality: each drawing passes a new size object, but the memo depends on the
  // source, width and height in it.
  expect(result.current).toBe(first);
  await rerender(96);
  expect(result.current).toEqual({ uri: expect.stringContaining("w=96") });
});
