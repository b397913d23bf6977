import { fireEvent, render, screen } from "@testing-library/react-native";
import { useState } from "react";
import { FoodTile } from "./FoodTile";
import { Picture } from "./Picture";
import { Text } from "./Text";

jest.mock("./Picture", () => {
  const { View } = require("react-native");
  return { Picture: jest.fn((props) => <View testID="picture" {...props} />) };
});

jest.mock("./PlaceholderImage", () => {
  const { View } = require("react-native");
  return { PlaceholderImage: () => <View testID="plate" /> };
});

const CHIPS = { name: "Chips", price: "$5.95", imageSource: "https://assets.ardels.example/chips.png" };

beforeEach(() => jest.clearAllMocks());

function Upsell() {
  const [picks, setPicks] = useState<string[]>([]);
  return (
    <>
      {["Chips", "Corn"].map((name) => (
        <FoodTile
          dietaryTags={["VG"]}
          imageSource={{ uri: `https://pictures.example/${name}.png` }}
          key={name}
          name={name}
          onAdd={() => setPicks([...picks, name])}
          quantity={picks.filter((pick) => pick === name).length}
        />
      ))}
      <Text>Picked: {picks.join(", ")}</Text>
    </>
  );
}

test("adding one product and then another adds both, and draws only the pressed tile again", async () => {
  await render(<Upsell />);
  jest.mocked(Picture).mockClear();

  await fireEvent.press(screen.getByRole("button", { name: "Add Chips to order" }));
  expect(Picture).toHaveBeenCalledTimes(1);

  await fireEvent.press(screen.getByRole("button", { name: "Add Corn to order" }));
  expect(screen.getByText("Picked: Chips, Corn")).toBeTruthy();
});

test("a tile follows its tags, and a property that is no longer passed", async () => {
  await render(<FoodTile {...CHIPS} dietaryTags={["VG"]} isNew />);
  await screen.rerender(<FoodTile {...CHIPS} dietaryTags={["VG"]} />);
  expect(screen.queryByText("New")).toBeNull();

  await screen.rerender(<FoodTile {...CHIPS} dietaryTags={["VG", "ND", "NG", "Halal"]} />);
  expect(screen.root).toHaveTextContent("Chips$5.95VGNDNG+1");
});

test.each([
  { state: { quantity: 0 }, shows: "NewChips$5.95VG", buttons: 1, presses: 1 },
  { state: { quantity: 2 }, shows: "New2Chips$5.95VG", buttons: 2, presses: 1 },
  { state: { quantity: 2, imageSource: "" }, shows: "New2Chips$5.95VG", buttons: 2, presses: 1 },
  { state: { quantity: 2, imageSource: null }, shows: "Chips$5.95VG", buttons: 0, presses: 1 },
  { state: { quantity: 2, isAvailable: false }, shows: "Sold OutChips$5.95", buttons: 0, presses: 0 },
])("a tile with $state reads $shows and has $buttons buttons", async ({ state, shows, buttons, presses }) => {
  const callbacks = { onPress: jest.fn(), onAdd: jest.fn(), onRemove: jest.fn() };
  await render(<FoodTile {...CHIPS} {...callbacks} dietaryTags={["VG"]} isNew {...state} />);
  expect(screen.root).toHaveTextContent(shows);
  expect(screen.queryAllByRole("button")).toHaveLength(buttons);

  await fireEvent.press(screen.getByText("Chips"));
  expect(callbacks.onPress).toHaveBeenCalledTimes(presses);
});

test("the picture is asked for at the tile's size", async () => {
  await render(<FoodTile {...CHIPS} size="carousel" />);
  expect(screen.getByTestId("picture").props.source.uri).toContain("w=124&h=155");
});

test("a plate stands for a picture that fails, until that has come after all", async () => {
  await render(<FoodTile {...CHIPS} />);
  expect(screen.queryByTestId("plate")).toBeNull();
  await fireEvent(screen.getByTestId("picture"), "error");
  expect(screen.getByTestId("plate")).toBeOnTheScreen();
  await fireEvent(screen.getByTestId("picture"), "load");
  expect(screen.queryByTestId("plate")).toBeNull();
});
