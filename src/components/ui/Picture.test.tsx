import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { Picture } from "./Picture";

afterEach(() => jest.useRealTimers());

test("one that failed is tried again, ever more seldom", async () => {
  jest.useFakeTimers();
  await render(<Picture source="https://pictures.example/chips.webp" testID="chips" />);
  for (const pause of [5_000, 10_000]) {
    const failed = screen.getByTestId("chips");
    await fireEvent(failed, "error", { nativeEvent: { error: "No connection" } });
    await act(() => jest.advanceTimersByTimeAsync(pause - 1));
    expect(screen.getByTestId("chips")).toBe(failed);
    await act(() => jest.advanceTimersByTimeAsync(1));
    expect(screen.getByTestId("chips")).not.toBe(failed);
  }
});
