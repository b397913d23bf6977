/** A content card as the engagement service delivers it. */
export type ContentCard = {
  id: string;
  /** Larger is newer. */
  created: number;
  /** `type` says what the card is for, `device` where it may show. */
  extras: Record<string, string>;
};

export type InAppMessage = { title: string; message: string };

/** What the app calls of the engagement service's device library. */
export type Braze = {
  /** Asks the service for the newest: a library may hand out those of the last visit first. */
  getContentCards(): Promise<ContentCard[]>;
  logContentCardClicked(cardId: string): void;
  logContentCardImpression(cardId: string): void;
  /** Registers the device for the campaigns' push messages. */
  requestPushPermission(): void;
  /** The library shows these messages itself; the listener only learns of them. Returns what ends the listening. */
  onInAppMessage(listener: (message: InAppMessage) => void): () => void;
  /** A push message of a campaign arrived, which may bring new cards. Returns what ends the listening, or throws. */
  onPushNotification(listener: () => void): () => void;
};
