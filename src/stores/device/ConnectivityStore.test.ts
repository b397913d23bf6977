import { ConnectivityStore } from "./ConnectivityStore";

test.each([
  { report: { isConnected: true }, offline: false },
  { report: { isConnected: false }, offline: true },
  { report: { isConnected: null }, offline: true },
  { report: {}, offline: true },
])("after the network's report $report the device is offline: $offline", ({ report, offline }) => {
  const connectivity = ConnectivityStore.create();
  expect(connectivity.offline).toBe(false);
  connectivity.setIsConnected(report);
  expect(connectivity.offline).toBe(offline);
});
