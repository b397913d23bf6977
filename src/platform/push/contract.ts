import type { EventChannel } from "../createEventChannel";

export type PushMessage = {
  notification?: { title?: string; body?: string };
  data?: {
    /** Any text asks the open app to show the message, "false" too. */
    displayInApp?: string;
    /** Name of the route that a tap opens. */
    route?: string;
    /** Holds the address of a picture. */
    fcm_options?: { image?: string };
  };
};

/** Whether the user lets the app show notifications. */
export type PushPermission = "notDetermined" | "denied" | "authorized" | "provisional";

export type PushMessaging = {
  getPermission(): Promise<PushPermission | null>;
  /** Shows the system's question, and gives its answer. */
  requestPermission(): Promise<PushPermission>;
  subscribeToTopic(topic: string): Promise<void>;
  unsubscribeFromTopic(topic: string): Promise<void>;
  /** The device's push address. */
  getToken(): Promise<string>;
  /** The device gives up its push address, and the topics with it. It gets a new one when it is next asked for. */
  deleteToken(): Promise<void>;
  events: EventChannel<PushEvents>;
};

export type PushEvents = {
  tokenRefresh: string;
  /** A message arrived while the app was open. */
  message: PushMessage;
  /** The user tapped a notification, which brought the app back from the background. */
  notificationOpened: PushMessage;
};
