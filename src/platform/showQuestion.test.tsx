/*
 * Checks that the phone's `showQuestion` holds a question back while the app is in the background,
 * and asks it a single time when the app becomes active.
 */
import { Alert, AppState, type AppStateStatus } from "react-native";
import { showQuestion } from "./showQuestion";

afterEach(() => jest.restoreAllMocks());

test("a question that comes while another app is in front is asked once the user is back", () => {
  const ask = jest.spyOn(Alert, "alert").mockImplementation(() => {});
  const remove = jest.fn();
  // The mock below puts the real listener here, so that the test can play the changes of state
  // itself.
  let change = (_state: AppStateStatus) => {};
  jest.spyOn(AppState, "addEventListener").mockImplementation((_event, listener) => {
    change = listener;
    return { remove };
  });
  Object.assign(AppState, { currentState: "background" });
  showQuestion({ title: "Ben has added a tart", text: "", buttons: { Check: () => {} }, onLeave: () => {} });
  change("background");
  expect(ask).not.toHaveBeenCalled();

  change("active");
  expect(ask).toHaveBeenCalledTimes(1);
  expect(remove).toHaveBeenCalled();
});
