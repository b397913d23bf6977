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

const SUBSCRIPTION_ATTEMPTS = 6;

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
  useFirebaseSubscribe("all_members");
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

/** The API gets the push address of a device on which a member signs in, and each new one. */
function useFirebaseToken({ MemberStore }: Store): void {
  useEffect(() => {
    let latest = Promise.resolve();

    /** One upload at a time: the next member may sign in while one still waits for its answer. */
    const upload = (getToken: () => Promise<string>, failure: string) => {
      latest = latest.then(async () => {
        if (!MemberStore.isSignedIn) return;
        try {
          await processToken(await getToken());
        } catch (error) {
          logger.error(failure, { error });
        }
      });
    };

    const stopWatching = reaction(
      () => MemberStore.isSignedIn,
      () => upload(pushMessaging.getToken, "there was an error processing the token"),
      { fireImmediately: true },
    );
    const stopListening = pushMessaging.events.listen("tokenRefresh", (token) =>
      upload(async () => token, "there was an onTokenRefresh error"),
    );
    return () => {
      stopWatching();
      stopListening();
    };
  }, [MemberStore]);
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
          if (isSignedIn) subscribeToFcmTopic("logged_in_member");
          else unsubscribeFromFcmTopic("logged_in_member");
        },
        { fireImmediately: true },
      ),
    [MemberStore],
  );
}

/** Tries again after 1, 4, 9, 16 and 25 seconds. Nobody needs to wait for it. */
export async function subscribeToFcmTopic(topic: string): Promise<void> {
  for (let attempt = 1; attempt <= SUBSCRIPTION_ATTEMPTS; attempt++) {
    try {
      return await pushMessaging.subscribeToTopic(topic);
    } catch {
      if (attempt < SUBSCRIPTION_ATTEMPTS) await pause(attempt ** 2 * 1000);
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

/** Offers the push address to the API, unless it has it for this member already. True when it was offered. */
export async function processToken(token: string): Promise<boolean> {
  // Whoever knows the address can write to the device: it stays out of the log.
  logger.info("fcm token = ***");
  try {
    const { userId: member } = await Auth.currentAuthenticatedUser();
    if (!(await needsUpload(token, member))) return false;
    const deviceId = await getDeviceId();
    const client = await getMemberClient();
    const { data } = await client.mutate({
      mutation: ADD_FCM_TOKEN,
      variables: { input: { token, deviceId } },
    });
    const record: TokenRecord = { token, member, uploaded: data.addFcmToken.success };
    await deviceStorage.setItem(TOKEN_KEY, JSON.stringify(record));
    return true;
  } catch (error) {
    logger.error("error uploading push notification token", { error });
    return false;
  }
}

type TokenRecord = { token: string; member: string; uploaded: boolean };

async function needsUpload(token: string, member: string): Promise<boolean> {
  if (!token) return false;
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

function pause(milliseconds: number): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve, milliseconds));
}
