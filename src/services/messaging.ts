import { reaction } from "mobx";
import { type RefObject, useEffect } from "react";
import { v4 as uuid } from "uuid";
import { resolveNavigationArgs } from "@/constants";
import { pushMessaging } from "@/platform/push";
import { deviceStorage } from "@/platform/storage";
import { getMemberClient } from "./api/client";
import { graphql } from "./api/graphql";
import { Auth } from "./auth";
import { logger } from "./logger";

/** The push address that was last offered to the API, for which member, and whether the API took it. */
const TOKEN_KEY = "FMC_TOKEN";
/** Names this installation to the API, whoever is signed in. */
const DEVICE_ID_KEY = "PUSH_DEVICE_ID";

/** Every install, whoever uses it. */
const EVERYBODY = "all_members";
const MEMBERS = "logged_in_member";

const ATTEMPTS = 6;

const ADD_FCM_TOKEN = graphql(`
  mutation addFcmToken($input: PushNotificationDeviceToken!) {
    addFcmToken(input: $input) {
      success
    }
  }
`);

type Store = {
  MemberStore: { readonly isSignedIn: boolean };
  AlertsStore: { add(alert: { title: string; body: string; image?: string }): void };
};

/** Undefined or null until the navigator is ready. */
type NavigatorRef = RefObject<{ navigate(route: string, params?: object): void } | null | undefined>;

/** Push messages to this device: who may send them, and what they do. The app's root mounts it once. */
export function useMessaging({ Store, navigatorRef }: { Store: Store; navigatorRef: NavigatorRef }): void {
  useOnNotificationOpenedApp({ navigatorRef });
  useFirebaseToken(Store);
  useOnMessage(Store);
  useFirebaseSubscribe(EVERYBODY);
  useSubscribeOnSignIn(Store);
}

/** A tapped notification opens the screen that it names. */
function useOnNotificationOpenedApp({ navigatorRef }: { navigatorRef: NavigatorRef }): void {
  useEffect(
    () =>
      pushMessaging.events.listen("notificationOpened", ({ data }) => {
        if (data?.route) navigatorRef.current?.navigate(...resolveNavigationArgs(data.route));
      }),
    [navigatorRef],
  );
}

/**
 * The API gets the push address of a device on which a member signs in, and each new one. Once they have signed out the
 * device gives it up: messages about their orders would go on arriving, also on a phone that was handed on.
 */
function useFirebaseToken({ MemberStore }: Store): void {
  useEffect(() => {
    let isOpen = true;
    let latest = Promise.resolve();
    let nextAttempt: ReturnType<typeof setTimeout> | undefined;

    /** One at a time: the next member may sign in while an upload still waits for its answer. */
    const settle = (attempt = 1) => {
      clearTimeout(nextAttempt);
      latest = latest.then(async () => {
        const isSettled = await settleAddress(MemberStore);
        if (!isSettled && isOpen && attempt < ATTEMPTS)
          nextAttempt = setTimeout(settle, pauseAfter(attempt), attempt + 1);
      });
    };

    const stopWatching = reaction(
      () => MemberStore.isSignedIn,
      () => settle(),
      { fireImmediately: true },
    );
    const stopListening = pushMessaging.events.listen("tokenRefresh", () => settle());
    return () => {
      isOpen = false;
      clearTimeout(nextAttempt);
      stopWatching();
      stopListening();
    };
  }, [MemberStore]);
}

/** Tells whether nothing is left to do. */
async function settleAddress(MemberStore: Store["MemberStore"]): Promise<boolean> {
  try {
    if (MemberStore.isSignedIn) {
      const token = await pushMessaging.getToken();
      return (await processToken(token)) || !(await needsUpload(token));
    }
    if ((await isSomebodySignedIn()) || !(await deviceStorage.getItem(TOKEN_KEY))) return true;
    await pushMessaging.deleteToken();
    await deviceStorage.removeItem(TOKEN_KEY);
    subscribeToFcmTopic(EVERYBODY);
    // The next may be there already.
    if (MemberStore.isSignedIn) subscribeToFcmTopic(MEMBERS);
    return true;
  } catch (error) {
    logger.error("there was an error processing the token", { error });
    return false;
  }
}

/** Their profile may still have to come. */
function isSomebodySignedIn(): Promise<boolean> {
  return Auth.currentAuthenticatedUser().then(
    () => true,
    () => false,
  );
}

/** The open app shows a message itself, when the message asks for it. */
function useOnMessage({ AlertsStore }: Store): void {
  useEffect(
    () =>
      pushMessaging.events.listen("message", ({ notification, data }) => {
        const { title, body } = notification ?? {};
        if (data?.displayInApp && title && body) {
          AlertsStore.add({ title, body, image: data.fcm_options?.image });
        }
      }),
    [AlertsStore],
  );
}

function useFirebaseSubscribe(topic: string): void {
  useEffect(() => {
    subscribeToFcmTopic(topic);
  }, [topic]);
}

function useSubscribeOnSignIn({ MemberStore }: Store): void {
  useEffect(
    () =>
      reaction(
        () => MemberStore.isSignedIn,
        (isSignedIn) => {
          if (isSignedIn) subscribeToFcmTopic(MEMBERS);
          else unsubscribeFromFcmTopic(MEMBERS);
        },
        { fireImmediately: true },
      ),
    [MemberStore],
  );
}

/** Tries again after 1, 4, 9, 16 and 25 seconds. Nobody needs to wait for it. */
export async function subscribeToFcmTopic(topic: string): Promise<void> {
  for (let attempt = 1; attempt <= ATTEMPTS; attempt++) {
    try {
      return await pushMessaging.subscribeToTopic(topic);
    } catch {
      if (attempt < ATTEMPTS) await pause(pauseAfter(attempt));
    }
  }
  logger.warn("unable to subscribe to firebase topic", { topic });
}

export async function unsubscribeFromFcmTopic(topic: string): Promise<void> {
  try {
    await pushMessaging.unsubscribeFromTopic(topic);
  } catch (error) {
    logger.warn("could not unsubscribe from topic", { error, topic });
  }
}

/** Offers the push address to the API, unless it has it for this member already. False also when that failed. */
export async function processToken(token: string): Promise<boolean> {
  // Whoever knows the address can write to the device: it stays out of the log.
  logger.info("fcm token = ***");
  try {
    if (!(await needsUpload(token))) return false;
    const { userId: member } = await Auth.currentAuthenticatedUser();
    // The API may take it although its answer is lost.
    await keepRecord({ token, member, uploaded: false });
    const deviceId = await getDeviceId();
    const client = await getMemberClient();
    const { data } = await client.mutate({
      mutation: ADD_FCM_TOKEN,
      variables: { input: { token, deviceId } },
    });
    await keepRecord({ token, member, uploaded: data.addFcmToken.success });
    return true;
  } catch (error) {
    logger.error("error uploading push notification token", { error });
    return false;
  }
}

type TokenRecord = { token: string; member: string; uploaded: boolean };

function keepRecord(record: TokenRecord): Promise<void> {
  return deviceStorage.setItem(TOKEN_KEY, JSON.stringify(record));
}

async function needsUpload(token: string): Promise<boolean> {
  if (!token) return false;
  const { userId: member } = await Auth.currentAuthenticatedUser();
  const record = parseTokenRecord(await deviceStorage.getItem(TOKEN_KEY));
  return record?.token !== token || record.member !== member || !record.uploaded;
}

function parseTokenRecord(text: string | null): TokenRecord | null {
  try {
    return text && JSON.parse(text);
  } catch {
    logger.error("can not parse json", { key: TOKEN_KEY });
    return null;
  }
}

/** Made when first asked for and kept for good, also when the member signs out. */
export async function getDeviceId(): Promise<string> {
  const storedId = await deviceStorage.getItem(DEVICE_ID_KEY);
  if (storedId) return storedId;
  const deviceId = uuid();
  await deviceStorage.setItem(DEVICE_ID_KEY, deviceId);
  return deviceId;
}

function pauseAfter(attempt: number): number {
  return attempt ** 2 * 1000;
}

function pause(milliseconds: number): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve, milliseconds));
}
