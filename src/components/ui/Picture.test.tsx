import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { Picture } from "./Picture";

afterEach(() => jest.useRealTimers());

test("one that failed is tried again, ever more seldom, until it has come", async () => {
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

  const picture = screen.getByTestId("chips");
  await fireEvent(picture, "error", { nativeEvent: { error: "No connection" } });
  await fireEvent(picture, "load", { nativeEvent: { source: {} } });
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  expect(screen.getByTestId("chips")).toBe(picture);
});
