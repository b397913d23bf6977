/*
 * Presses a button in two steps, a grant and a release of the touch, so that the dimmed look
 * between them can be checked as well as the caller's own opacity afterwards.
 */
import { fireEvent, render, screen } from "@testing-library/react-native";
import { useState } from "react";
import { Pressable } from "./Pressable";

test("a button dims while a finger is on it, and then looks as it should, also if the press has disabled it", async () => {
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
  const button = screen.getByRole("button");
  // Press handling persists the event and measures the touched view, so the stub offers both; its
  // `measure` never calls back.
  const touch = { currentTarget: { measure() {} }, nativeEvent: {}, persist() {} };

  await fireEvent(button, "responderGrant", touch);
  expect(button).toHaveStyle({ opacity: 0.7 });
  // The release runs `onPress`, which disables the button, so the dimming has to end on one that
  // no longer takes presses.
  await fireEvent(button, "responderRelease", touch);
  expect(button).toBeDisabled();
  expect(button).toHaveStyle({ opacity: 0.5 });
});
