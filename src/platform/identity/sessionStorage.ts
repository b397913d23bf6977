import type { cognitoUserPoolsTokenProvider } from "aws-amplify/auth/cognito";
import { defaultStorage, type KeyValueStorageInterface } from "aws-amplify/utils";
import { developmentConsole } from "../logging";

type TokenStore = (typeof cognitoUserPoolsTokenProvider)["authTokenStore"];

const copies = new Map<string, Promise<string | null>>();
/** The entries put together and decoded, until one of them changes. */
let tokens: ReturnType<TokenStore["loadTokens"]> | undefined;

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
    tokens = undefined;
    copies.set(key, Promise.resolve(value));
    await defaultStorage.setItem(key, value).catch(logFailure);
  },
  async removeItem(key) {
    tokens = undefined;
    copies.set(key, Promise.resolve(null));
    await defaultStorage.removeItem(key).catch(logFailure);
  },
  async clear() {
    tokens = undefined;
    copies.clear();
    await defaultStorage.clear();
  },
};

/** The client loads the tokens some thirty times in a start, and Hermes takes long to decode them: now it does so once. */
export function decodeTokensOnce(tokenStore: TokenStore): void {
  const load = tokenStore.loadTokens.bind(tokenStore);
  const clear = tokenStore.clearTokens.bind(tokenStore);
  let clearing: Promise<unknown> | undefined;

  tokenStore.clearTokens = () => {
    const cleared = clear();
    clearing = cleared.catch(logFailure);
    return cleared;
  };
  tokenStore.loadTokens = async () => {
    // The client doesn't wait for it when the pool has ended a session, and would find a member who has left.
    await clearing;
    tokens ??= load();
    const loading = tokens;
    const loaded = await loading;
    // Nobody is signed in, or the device couldn't be read just now.
    if (!loaded && tokens === loading) tokens = undefined;
    return loaded;
  };
}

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
