import { getConfig } from "@/services/config";
import { createEventChannel } from "../createEventChannel";
import { showQuestion } from "../showQuestion";
import { offerStandIn, refuseOutsideDevelopment } from "../standIns";
import { createContentCards } from "./contentCards";
import type { Braze, ContentCard, InAppMessage } from "./contract";

const SERVICE = "engagement service";

const events = createEventChannel<{ inAppMessage: InAppMessage; pushNotification: undefined }>();
let ownCards: ContentCard[] | undefined;

/** Plays the engagement service, from tests and from the browser's console (`standIns.braze`). */
export const brazeStandIn = {
  /** Ids of the cards that the app reported as clicked and as seen, oldest first. */
  clicks: [] as string[],
  impressions: [] as string[],
  /** Whether the app has registered the device for push messages. */
  isRegisteredForPush: false,

  /** Delivers these cards from now on, or the usual ones again. */
  deliver(cards?: ContentCard[]): void {
    ownCards = cards;
  },

  /** `showMessage({ title: "Hungry?", message: "The grill is hot." })` */
  showMessage(message: InAppMessage): void {
    refuseOutsideDevelopment(SERVICE);
    const close = showQuestion({
      title: message.title,
      text: message.message,
      buttons: { Close: () => close() },
      onLeave: () => close(),
    });
    events.emit("inAppMessage", message);
  },

  /** Makes the app load its cards again. */
  receivePush(): void {
    refuseOutsideDevelopment(SERVICE);
    events.emit("pushNotification", undefined);
  },
};
offerStandIn("braze", brazeStandIn);

/** Stands in for the device library, which needs an account of its own. */
export const braze: Braze = {
  async getContentCards() {
    refuseOutsideDevelopment(SERVICE);
    return ownCards ?? createContentCards(`${getConfig().API_URL}/pictures`);
  },
  logContentCardClicked(cardId) {
    refuseOutsideDevelopment(SERVICE);
    brazeStandIn.clicks.push(cardId);
  },
  logContentCardImpression(cardId) {
    refuseOutsideDevelopment(SERVICE);
    brazeStandIn.impressions.push(cardId);
  },
  requestPushPermission() {
    refuseOutsideDevelopment(SERVICE);
    brazeStandIn.isRegisteredForPush = true;
  },
  onInAppMessage: (listener) => events.listen("inAppMessage", listener),
  onPushNotification(listener) {
    refuseOutsideDevelopment(SERVICE);
    return events.listen("pushNotification", listener);
  },
};
