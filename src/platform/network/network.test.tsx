/*
 * Checks how the library's connection states are translated for the app's listener, with exactly
 * one call for each state.
 */
import NetInfo, { type NetInfoState } from "@react-native-community/netinfo";
import { network } from "./index";

test.each([
  { type: "wifi", isConnected: true, told: true },
  { type: "none", isConnected: false, told: false },
  { type: "unknown", isConnected: false, told: true },
  { type: "unknown", isConnected: null, told: null },
])("$type, which the phone takes for connected: $isConnected, is told as $told", ({ told, ...state }) => {
  const listener = jest.fn();
  network.listen(listener);
  // Plays the library: calls the callback that `listen` has just registered with the mock.
  jest.mocked(NetInfo.addEventListener).mock.lastCall?.[0](state as NetInfoState);
  expect(listener.mock.calls).toEqual([[told]]);
});
