/*
 * Walks through the address form as a guest would, from search to saved order, and then with a
 * street outside the delivery area. The first test compares the store before and after saving; the
 * second looks at what the form shows.
 */
import { fireEvent, screen } from "@testing-library/react-native";
import { navigationService } from "@/navigation/navigationService";
import { openTestScreens } from "../../../testing/openTestScreens";
import { fillIn, goTo, press } from "../../../testing/steps";

async function pickAddress(text: string, suggestion: RegExp) {
  const app = await openTestScreens();
  const onChange = jest.fn();
  // The params carry a callback, so the test can tell that saving reports back.
  await goTo("SetDeliveryAddress", { onChange });
  await fillIn({ "Search by location": text });
  await press(suggestion);
  return { ...app, onChange };
}

test("a street gets its number, unit and instructions, which reach the order only when saved", async () => {
  const { onChange, stores } = await pickAddress("kavanagh", /Kavanagh Street/);
  // Confirming with no number shows the message and keeps the guest at this step, where the number
  // is filled in next.
  await press("Confirm Address");
  expect(await screen.findByText("Your street number is required")).toBeTruthy();

  await fillIn({ "Street Number": "20" });
  await press("Confirm Address");
  await fillIn({ "Unit, flat or building": "3" });
  await fireEvent.changeText(screen.getByPlaceholderText(/Add instructions/), "Ring twice");
  // Unit and instructions are entered by now, but they live in the trial, so the order still has
  // no address.
  expect(stores.DeliveryStore.deliveryAddress).toBeUndefined();

  await fireEvent.press(screen.getByTestId("SAVE_ADDRESS"));
  expect(stores.DeliveryStore).toMatchObject({
    formattedDeliveryAddress: "3/20 Kavanagh Street, Southbank, Victoria 3006",
    deliveryNotes: "Ring twice",
  });
  // One save makes one report, and then the order settings open.
  expect(onChange).toHaveBeenCalledTimes(1);
  expect(navigationService.getCurrentRoute()).toBe("OrderSettingsSheet");
});

test("a street that nobody delivers to is refused before its number is asked for", async () => {
  await pickAddress("nepean", /Nepean Highway/);
  expect(await screen.findByText("Address outside delivery area")).toBeTruthy();
  // The refusal replaces the question for the number, though the street was picked without one.
  expect(screen.queryByLabelText("Street Number")).toBeNull();
  expect(screen.getByTestId("SAVE_ADDRESS")).toBeDisabled();
});
