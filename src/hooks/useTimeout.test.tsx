/*
 * Checks that a timer started by the first render calls the callback of the latest one, inside a
 * MobX observer.
 */
import { act, render } from "@testing-library/react-native";
import { observer } from "mobx-react-lite";
import { useTimeout } from "./useTimeout";

const Waiting = observer(function Waiting({ onTimeout }: { onTimeout(): void }) {
  useTimeout(onTimeout, 1000);
  return null;
});

// Runs after a failed test too, so fake timers don't leak into the next.
afterEach(() => jest.useRealTimers());

test("the timer of an observer calls the callback that was passed last", async () => {
  jest.useFakeTimers();
  const [first, last] = [jest.fn(), jest.fn()];
  const { rerender } = await render(<Waiting onTimeout={first} />);
  await rerender(<Waiting onTimeout={last} />);

  // The new callback changed neither delay nor key, so the first timer is still running and ends
  // here.
  await act(() => jest.advanceTimersByTime(1000));
  expect(first).not.toHaveBeenCalled();
  expect(last).toHaveBeenCalledTimes(1);
});
