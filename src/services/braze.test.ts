import { buildConfigFor } from "../../backend/buildConfig";

/** The engagement service of an app that was built for this environment. */
async function openBraze(environment: string) {
  const build = buildConfigFor({ address: "http://127.0.0.1:4000", market: "au" });
  process.env.EXPO_PUBLIC_BUILD_CONFIG = JSON.stringify({ ...build, APP_ENVIRONMENT: environment });
  jest.resetModules();
  const { getBraze }: typeof import("./braze") = require("./braze");
  const { brazeStandIn }: typeof import("@/platform/braze") = require("@/platform/braze");
  return { brazeStandIn, ...(await getBraze()) };
}

test("a developer sends the app a message, and news of its cards", async () => {
  const { braze, brazeStandIn } = await openBraze("development");
  const onMessage = jest.fn();
  const onPush = jest.fn();
  braze.onInAppMessage(onMessage);
  const stopListening = braze.onPushNotification(onPush);
  const message = { title: "Hungry?", message: "The grill is hot." };

  brazeStandIn.showMessage(message);
  expect(onMessage).toHaveBeenCalledWith(message);
  brazeStandIn.receivePush();
  stopListening();
  brazeStandIn.receivePush();
  expect(onPush).toHaveBeenCalledTimes(1);
});

test.each(["staging", "production"])("nobody makes cards up in %s", async (environment) => {
  const { braze, brazeStandIn } = await openBraze(environment);
  await expect(braze.getContentCards()).rejects.toThrow("This build has no engagement service");
  expect(() => braze.onPushNotification(() => {})).toThrow();
  expect(() => brazeStandIn.showMessage({ title: "", message: "" })).toThrow();
});
