import { defaultStorage, type KeyValueStorageInterface } from "aws-amplify/utils";
import { developmentConsole } from "../logging";

const copies = new Map<string, Promise<string | null>>();

/**
 * Where the identity client keeps the session. It reads some twenty entries whenever it is asked for it, and on a
 * phone each is a trip to SQLite: so each is read once. Nobody else writes them. On a full phone the copies are the
 * session until the app ends.
 */
export const sessionStorage: KeyValueStorageInterface = {
  getItem(key) {
    const copy = copies.get(key) ?? read(key);
    copies.set(key, copy);
    return copy;
  },
  async setItem(key, value) {
    copies.set(key, Promise.resolve(value));
    await defaultStorage.setItem(key, value).catch(logFailure);
  },
  async removeItem(key) {
    copies.set(key, Promise.resolve(null));
    await defaultStorage.removeItem(key).catch(logFailure);
  },
  async clear() {
    copies.clear();
    await defaultStorage.clear();
  },
};

async function read(key: string): Promise<string | null> {
  try {
    return await defaultStorage.getItem(key);
  } catch (error) {
    copies.delete(key);
    throw error;
  }
}

function logFailure(error: unknown): void {
  developmentConsole.warn(`The device didn't keep a change of the session: ${error}`);
}
