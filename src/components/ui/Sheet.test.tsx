import BottomSheet, * as library from "@gorhom/bottom-sheet";
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { AccessibilityInfo, Dimensions, View } from "react-native";
import { Sheet } from "./Sheet";

test.each([
  { tab: "Home", snapPoints: [170, 480], readingHeights: [480] },
  { tab: "More", snapPoints: [380, 500], readingHeights: [380] },
])(
  "the sheet of $tab has one height while a screen reader is on, which shows enough",
  async ({ snapPoints, readingHeights }) => {
    Dimensions.set({ window: { width: 360, height: 640, scale: 1, fontScale: 1 } });
    const listen = jest.spyOn(AccessibilityInfo, "addEventListener");
    const draw = jest.spyOn(BottomSheet.prototype, "render");
    await render(<Sheet snapPoints={snapPoints}>{null}</Sheet>);
    const getHeights = () =>
      (draw.mock.contexts.at(-1) as { props: library.BottomSheetProps }).props.snapPoints;
    const switchReader = (isOn: boolean) => act(() => listen.mock.lastCall?.[1](isOn as never));

    expect(getHeights()).toEqual(snapPoints);
    await switchReader(true);
    expect(getHeights()).toEqual(readingHeights);
    await switchReader(false);
    expect(getHeights()).toEqual(snapPoints);
  },
);

test("a keyboard that is connected to the phone raises it", async () => {
  const expand = jest.fn();
  jest.spyOn(library, "useBottomSheet").mockReturnValue({ ...library.useBottomSheet(), expand });
  await render(
    <Sheet snapPoints={[380, 500]}>
      <View focusable testID="row" />
    </Sheet>,
  );
  await fireEvent(screen.getByTestId("row"), "focus");
  expect(expand).toHaveBeenCalledTimes(1);
});
