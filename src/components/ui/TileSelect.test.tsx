import { fireEvent, render, screen } from "@testing-library/react-native";
import { TileSelect } from "./TileSelect";

test.each([
  { state: { price: "" }, spoken: "Corn", presses: 1 },
  {
    state: { price: "+ $1.00", calories: "600kJ", isSelected: true },
    spoken: "Corn, + $1.00, 600kJ, selected",
    presses: 1,
  },
  { state: { isAvailable: false, isSelected: true }, spoken: "Corn, sold out, selected", presses: 0 },
])("a tile that is spoken as $spoken takes $presses press", async ({ state, spoken, presses }) => {
  const handlePress = jest.fn();
  await render(<TileSelect name="Corn" onPress={handlePress} {...state} />);
  await fireEvent.press(screen.getByLabelText(spoken));
  expect(handlePress).toHaveBeenCalledTimes(presses);
});
