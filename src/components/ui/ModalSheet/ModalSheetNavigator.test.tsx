/*
 * Checks that two screens of one stack, sharing a single scroll context, publish only the height
 * of the one in front.
 */
import { act, render, screen } from "@testing-library/react-native";
import { ModalSheetNavigator, useModalSheetNavigator } from "./ModalSheetNavigator";
import { ModalSheetScrollProvider, useModalSheetScrollContext } from "./ModalSheetScrollContext";
import { ModalSheetScrollView } from "./ModalSheetScrollView";

test("the scroll context follows the screen in front, there and back", async () => {
  // Each render of a step overwrites these two, so after a navigation `sheet` holds the latest
  // `canGoBack`. The height is wrapped in a function to be read at the time of the check.
  let sheet!: ReturnType<typeof useModalSheetNavigator>;
  let getContentHeight!: () => number | undefined;
  const step = (name: string) => ({
    component: function Step() {
      const scroll = useModalSheetScrollContext();
      sheet = useModalSheetNavigator();
      getContentHeight = () => scroll?.contentHeight.get();
      return <ModalSheetScrollView testID={name}>{null}</ModalSheetScrollView>;
    },
  });
  // Plays the native size event by hand. A covered screen counts as hidden, so the query has to
  // include hidden elements.
  const measure = (name: string, height: number) =>
    screen.getByTestId(name, { includeHiddenElements: true }).props.onContentSizeChange(400, height);
  await render(
    <ModalSheetScrollProvider>
      <ModalSheetNavigator
        initialRouteName="Cart"
        screens={{ Cart: step("Cart"), Payments: step("Payments") }}
      />
    </ModalSheetScrollProvider>,
  );
  measure("Cart", 2000);

  // Cart grows to 2100 while covered: that must not replace the 500 of Payments, yet must be
  // remembered, since going back expects 2100 without a new measurement.
  await act(() => sheet.getNavigator()?.navigate("Payments"));
  measure("Payments", 500);
  measure("Cart", 2100);
  expect([sheet.canGoBack, getContentHeight()]).toEqual([true, 500]);

  await act(() => sheet.getNavigator()?.goBack());
  expect([sheet.canGoBack, getContentHeight()]).toEqual([false, 2100]);
});
