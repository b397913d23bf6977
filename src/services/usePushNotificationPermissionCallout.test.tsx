import { act, renderHook, waitFor } from "@testing-library/react-native";
import { AppState } from "react-native";
import { brazeStandIn } from "@/platform/braze/standIn";
import { pushMessaging, pushStandIn } from "@/platform/push/standIn";
import { usePushNotificationPermissionCallout } from "./usePushNotificationPermissionCallout";

async function openTracker() {
  const { result } = await renderHook(() => usePushNotificationPermissionCallout("DISMISSED"));
  await waitFor(() => expect(result.current.initializing).toBe(false));
  return result;
}

test("a permission given in the settings is seen when the app returns, and the engagement service hears of it", async () => {
  const listen = jest.spyOn(AppState, "addEventListener");
  const tracker = await openTracker();
  expect(tracker.current.shouldPromotePushNotification).toBe(true);
  expect(brazeStandIn.isRegisteredForPush).toBe(false);

  pushStandIn.setPermission("authorized");
  await act(() => listen.mock.lastCall?.[1]("active"));

  expect(tracker.current).toMatchObject({
    pushNotificationsEnabled: true,
    shouldPromotePushNotification: false,
  });
  expect(brazeStandIn.isRegisteredForPush).toBe(true);
});

test("a device that can't tell keeps nobody waiting", async () => {
  jest.spyOn(console, "warn").mockImplementation();
  jest.spyOn(pushMessaging, "getPermission").mockRejectedValueOnce(new Error("No push service"));
  const tracker = await openTracker();
  expect(tracker.current.shouldPromotePushNotification).toBe(true);
});
