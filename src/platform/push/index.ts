import { v4 as uuid } from "uuid";
import { createEventChannel } from "../createEventChannel";
import { offerStandIn, refuseOutsideDevelopment } from "../standIns";
import type { PushEvents, PushMessage, PushMessaging } from "./contract";

const events = createEventChannel<PushEvents>();
const topics = new Set<string>();
let token = "stand-in-push-token";

/** Plays the push service, from tests and from the browser's console (`standIns.push`). */
export const pushStandIn = {
  topics,
  /** `receive({ notification: { title: "Hi", body: "Dinner?" }, data: { displayInApp: "true" } })` */
  receive(message: PushMessage): void {
    refuseOutsideDevelopment("push messaging");
    events.emit("message", message);
  },
  /** As if the user tapped the message: `open({ data: { route: "Offers" } })`. */
  open(message: PushMessage): void {
    refuseOutsideDevelopment("push messaging");
    events.emit("notificationOpened", message);
  },
  /** Gives the device a new push address. */
  refreshToken(): void {
    refuseOutsideDevelopment("push messaging");
    token = `stand-in-push-token-${uuid()}`;
    events.emit("tokenRefresh", token);
  },
};
offerStandIn("push", pushStandIn);

/** Stands in for the push service, which needs an account of its own. */
export const pushMessaging: PushMessaging = {
  async subscribeToTopic(topic) {
    refuseOutsideDevelopment("push messaging");
    topics.add(topic);
  },
  async unsubscribeFromTopic(topic) {
    refuseOutsideDevelopment("push messaging");
    topics.delete(topic);
  },
  async getToken() {
    refuseOutsideDevelopment("push messaging");
    return token;
  },
  events,
};
