/*
 * Checks which layouts replace a known height: a difference under one pixel and a height of 0
 * leave 150 alone, while 190 takes its place.
 */
import { act, renderHook } from "@testing-library/react-native";
import type { LayoutChangeEvent } from "react-native";
import { useMeasuredHeight } from "./useMeasuredHeight";

test.each([
  { what: "a pixel's rounding", width: 360, height: 150.33, result: 150 },
  { what: "a covered screen", width: 0, height: 0, result: 150 },
  { what: "another line", width: 360, height: 190, result: 190 },
])("after $what, a height of 150 is $result", async ({ width, height, result }) => {
  const hook = await renderHook(() => useMeasuredHeight(150));
  // The second item of the result is the layout handler, called here with the only part of the
  // event that it reads.
  await act(() =>
    hook.result.current[1]({ nativeEvent: { layout: { width, height } } } as LayoutChangeEvent),
  );
  expect(hook.result.current[0]).toBe(result);
});
