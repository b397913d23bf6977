import { renderHook, waitFor } from "@testing-library/react-native";
import { observable, runInAction } from "mobx";
import { pushMessaging, pushStandIn } from "@/platform/push/standIn";
import { deviceStorage } from "@/platform/storage";
import { openTestApp } from "../../testing/openTestApp";
import type { MemberEmail } from "../../testing/startSession";
import { Auth } from "./auth";
import { type LogLine, watchLog } from "./logger";
import { processToken, subscribeToFcmTopic, useMessaging } from "./messaging";

const log: LogLine[] = [];
watchLog((line) => log.push(line));

/** The open app of a member who signs in and out with `setSignedIn`. */
async function openApp(member: MemberEmail = "mia@example.com") {
  const { server, stores } = await openTestApp({ member });
  const { AlertsStore } = stores;
  const MemberStore = observable({ isSignedIn: false });
  const navigate = jest.fn();
  const navigatorRef = { current: { navigate } };
  await renderHook(() => useMessaging({ Store: { AlertsStore, MemberStore }, navigatorRef }));
  /** What the app keeps of the push address, once it has been answered. */
  const kept = async () => JSON.parse((await deviceStorage.getItem("FMC_TOKEN")) ?? "null");
  return {
    server,
    AlertsStore,
    navigate,
    setSignedIn: (isSignedIn: boolean) =>
      runInAction(() => {
        MemberStore.isSignedIn = isSignedIn;
      }),
    uploads: () => server.received("addFcmToken").map(({ input }) => input),
    kept,
    /** The API has taken the device's address of now, and the app knows it. A later answer would reach the next test. */
    untilTaken: () =>
      waitFor(async () =>
        expect(await kept()).toMatchObject({ token: await pushMessaging.getToken(), uploaded: true }),
      ),
  };
}

test("members get their own messages while they are signed in", async () => {
  const { setSignedIn } = await openApp();
  expect([...pushStandIn.topics]).toEqual(["all_members"]);

  setSignedIn(true);
  expect([...pushStandIn.topics]).toEqual(["all_members", "logged_in_member"]);

  setSignedIn(false);
  expect([...pushStandIn.topics]).toEqual(["all_members"]);
});

test("the API gets each push address once, and never the log", async () => {
  const { uploads, untilTaken, setSignedIn } = await openApp();
  await deviceStorage.setItem("FMC_TOKEN", `{"token":"old-address`);
  const token = await pushMessaging.getToken();
  pushStandIn.refreshToken();
  expect(uploads()).toEqual([]);

  setSignedIn(true);
  await untilTaken();
  expect(await processToken(await pushMessaging.getToken())).toBe(false);
  expect(uploads()).toHaveLength(1);

  pushStandIn.refreshToken();
  await untilTaken();
  expect(uploads()).toHaveLength(2);
  const [first, second] = uploads() as { token: string; deviceId: string }[];
  expect(second?.token).not.toBe(first?.token);
  expect(second?.deviceId).toBe(first?.deviceId);

  const logged = log.map(({ message, data }) => `${message} ${JSON.stringify(data)}`).join("\n");
  expect(logged).toContain("fcm token = ***");
  expect(logged).toContain("can not parse json");
  for (const address of [token, first?.token, second?.token, "old-address"])
    expect(logged).not.toContain(address);
});

test("a push address that the API refuses is offered again at the next sign-in", async () => {
  const { server, uploads, kept, untilTaken, setSignedIn } = await openApp();
  server.answerNext("addFcmToken", { data: { addFcmToken: { success: false } } });

  setSignedIn(true);
  await waitFor(async () => expect(await kept()).toMatchObject({ uploaded: false }));
  setSignedIn(false);
  setSignedIn(true);
  await untilTaken();
  expect(uploads()).toHaveLength(2);
});

test("the phone's next member gets the messages, also while the upload for the one before hangs", async () => {
  const { server, setSignedIn, untilTaken } = await openApp("noah@example.com");
  const getReceivers = () =>
    [...server.world.pushDevices.values()].map(
      ({ memberId }) => server.world.members.find(({ id }) => id === memberId)?.email,
    );
  setSignedIn(true);
  await waitFor(() => expect(getReceivers()).toEqual(["noah@example.com"]));

  const upload = server.holdNext("addFcmToken");
  pushStandIn.refreshToken();
  await upload.asked;
  setSignedIn(false);
  await Auth.signIn("mia@example.com", "Mia-eats-1");
  setSignedIn(true);
  upload.release();

  await waitFor(() => expect(getReceivers()).toEqual(["mia@example.com"]));
  await untilTaken();
});

test("after a sign-out the device gives up its push address, and the next member's is another", async () => {
  const { kept, setSignedIn, untilTaken, uploads } = await openApp();
  setSignedIn(true);
  await untilTaken();
  jest.spyOn(pushMessaging, "deleteToken").mockRejectedValueOnce(new Error("No network"));
  await Auth.signOut();
  setSignedIn(false);
  await waitFor(async () => expect(await kept()).toBeNull());
  await waitFor(() => expect([...pushStandIn.topics]).toEqual(["all_members"]));

  await Auth.signIn("mia@example.com", "Mia-eats-1");
  setSignedIn(true);
  await untilTaken();
  expect(uploads()).toHaveLength(2);
  const [first, second] = uploads() as { token: string }[];
  expect(second?.token).not.toBe(first?.token);
});

test("an upload of the push address that fails is tried again by itself", async () => {
  const { server, setSignedIn, untilTaken, uploads } = await openApp();
  server.answerNext("addFcmToken", { unreachable: true });
  setSignedIn(true);
  await untilTaken();
  expect(uploads()).toHaveLength(2);
});

const notification = { title: "Hungry?", body: "Half price today" };

test.each([
  { what: "that asks to be shown", message: { notification, data: { displayInApp: "false" } }, alerts: 1 },
  { what: "that doesn't ask", message: { notification, data: {} }, alerts: 0 },
  {
    what: "without a body",
    message: { notification: { title: "Hungry?" }, data: { displayInApp: "true" } },
    alerts: 0,
  },
])("a message $what gives $alerts alerts in the open app", async ({ message, alerts }) => {
  const { AlertsStore } = await openApp();
  pushStandIn.receive(message);

  expect(AlertsStore.alerts).toHaveLength(alerts);
});

test.each([
  { route: "OrderSummary", opened: [["OrderSummary"]] },
  { route: "Menu", opened: [["Main", { screen: "MenuTab" }]] },
  { route: undefined, opened: [] },
])("a tapped notification for $route", async ({ route, opened }) => {
  const { navigate } = await openApp();
  pushStandIn.open({ data: { route } });

  expect(navigate.mock.calls).toEqual(opened);
});

test("a topic is tried six times within a minute", async () => {
  jest.useFakeTimers();
  const start = Date.now();
  const attempts: number[] = [];
  jest.spyOn(pushMessaging, "subscribeToTopic").mockImplementation(async () => {
    attempts.push((Date.now() - start) / 1000);
    throw new Error("No network");
  });
  subscribeToFcmTopic("all_members");
  await jest.advanceTimersByTimeAsync(120_000);
  jest.useRealTimers();

  expect(attempts).toEqual([0, 1, 5, 14, 30, 55]);
  expect(log.filter(({ level }) => level === "warn")).toMatchObject([
    { message: "unable to subscribe to firebase topic", data: { topic: "all_members" } },
  ]);
});
