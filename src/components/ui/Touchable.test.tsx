import { act, render, screen, userEvent } from "@testing-library/react-native";
import { useState } from "react";
import { Animated } from "react-native";
import { Pressable } from "./Pressable";

test("a button that its own press disables fades to the look of a disabled one", async () => {
  const fades = jest.spyOn(Animated, "timing");
  function SendButton() {
    const [isSent, setIsSent] = useState(false);
    return (
      <Pressable
        accessibilityRole="button"
        disabled={isSent}
        onPress={() => setIsSent(true)}
        style={{ opacity: isSent ? 0.5 : 1 }}
      />
    );
  }
  await render(<SendButton />);
  expect(fades).not.toHaveBeenCalled();

  await userEvent.press(screen.getByRole("button"));
  await act(async () => {});
  expect(fades.mock.calls.map(([, { toValue }]) => toValue)).toEqual([0.7, 1, 0.5]);
  expect(screen.getByRole("button")).toBeDisabled();
});
