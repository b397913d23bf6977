import { v4 as uuid } from "uuid";
import { createEventChannel } from "../createEventChannel";
import { showQuestion } from "../showQuestion";
import { offerStandIn, refuseOutsideDevelopment } from "../standIns";
import type { PushEvents, PushMessage, PushMessaging, PushPermission } from "./contract";

const events = createEventChannel<PushEvents>();
const topics = new Set<string>();
let token = "stand-in-push-token";
let permission: PushPermission = "notDetermined";

/** Plays the push service, from tests and from the browser's console (`standIns.push`). */
export const pushStandIn = {
  topics,
  /** As if the user changed it in the system's settings: `setPermission("authorized")`. */
  setPermission(newPermission: PushPermission): void {
    permission = newPermission;
  },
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
  async getPermission() {
    refuseOutsideDevelopment("push messaging");
    return permission;
  },
  async requestPermission() {
    refuseOutsideDevelopment("push messaging");
    permission = await askForPermission();
    return permission;
  },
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
  async deleteToken() {
    refuseOutsideDevelopment("push messaging");
    token = `stand-in-push-token-${uuid()}`;
    topics.clear();
  },
  events,
};

function askForPermission(): Promise<PushPermission> {
  return new Promise((resolve) => {
    const answer = (given: PushPermission) => () => {
      close();
      resolve(given);
    };
    const close = showQuestion({
      title: "Notifications",
      text: "Allow Ardel's to send you notifications?",
      buttons: { Allow: answer("authorized"), "Don't allow": answer("denied") },
      onLeave: answer(permission),
    });
  });
}
