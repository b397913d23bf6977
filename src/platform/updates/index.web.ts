/*
 * Plays the update service in a browser. The pretended update lies in device storage, so it
 * outlasts a reload of the page: `publish` writes it, and after the reload `check`, `download` and
 * `restart` each read it again to decide whether to go on or fail. Their progress goes into one
 * observable state, which `useUpdateState` hands to components.
 */
import { observable, runInAction } from "mobx";
import { offerStandIn, refuseOutsideDevelopment } from "../standIns";
import { deviceStorage } from "../storage";
import type { UpdateService, UpdateState } from "./contract";

const PLAYED_UPDATE = "PLAYED_UPDATE";
const PLAYED_CHANNEL = "PLAYED_UPDATE_CHANNEL";
const DOWNLOAD_MS = 3000;

type PlayedUpdate = {
  failsAt?: "download" | "restart";
  /** It is found only once the app has switched to this channel: "au-dev02". */
  channel?: string;
};

const NOTHING_NEWER: UpdateState = { isUpdateAvailable: false, isDownloading: false, isUpdatePending: false };
const state = observable<UpdateState>({ ...NOTHING_NEWER });

/**
 * Merges the changes in one MobX action, so observers see them together and not one by one.
 */
function change(changes: Partial<UpdateState>): void {
  runInAction(() => Object.assign(state, changes));
}

async function readPlayedUpdate(): Promise<PlayedUpdate | null> {
  // Gives null when nothing is published, because a missing entry is parsed as the text "null".
  return JSON.parse((await deviceStorage.getItem(PLAYED_UPDATE)) ?? "null");
}

/** Plays an update, from the browser's console (`standIns.updates`). A page always has the newest code by itself. */
export const updatesStandIn = {
  /** The next start finds an update, so load the page again: `publish({ failsAt: "download" })`. */
  async publish(update: PlayedUpdate = {}): Promise<void> {
    refuseOutsideDevelopment("updates");
    await deviceStorage.setItem(PLAYED_UPDATE, JSON.stringify(update));
  },
  async withdraw(): Promise<void> {
    await deviceStorage.removeItem(PLAYED_UPDATE);
    change(NOTHING_NEWER);
  },
};
offerStandIn("updates", updatesStandIn);

export const updates: UpdateService = {
  isEnabled: true,
  // Copying reads each field during the render, which is how a MobX observer comes to draw again
  // when one changes. A component that isn't an observer would miss it.
  useUpdateState: () => ({ ...state }),
  async setChannel(channel) {
    refuseOutsideDevelopment("update channels");
    await deviceStorage.setItem(PLAYED_CHANNEL, channel);
  },
  async check() {
    const update = await readPlayedUpdate();
    // An update published for "au-dev02" is found only after `setChannel("au-dev02")`; one without
    // a channel is found on any.
    const isAvailable =
      update !== null &&
      (!update.channel || update.channel === (await deviceStorage.getItem(PLAYED_CHANNEL)));
    change({ isUpdateAvailable: isAvailable });
    return { isAvailable };
  },
  async download() {
    change({ isDownloading: true });
    await new Promise((resolve) => setTimeout(resolve, DOWNLOAD_MS));
    // Cleared before the failure can be thrown, so a failed download doesn't seem to run on. The
    // update stays available and can be tried again.
    change({ isDownloading: false });
    if ((await readPlayedUpdate())?.failsAt === "download") throw new Error("The played download failed");
    change({ isUpdatePending: true });
  },
  async restart() {
    if ((await readPlayedUpdate())?.failsAt === "restart") throw new Error("The played restart failed");
    // Must come before the reload, or the next start would find the same update again.
    await updatesStandIn.withdraw();
    globalThis.location?.reload();
  },
  readLogEntries: async () => [],
  getRunningUpdateId: async () => null,
};
