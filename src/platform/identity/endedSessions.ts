import { deviceStorage } from "../storage";
import { askPool, type PoolRequest } from "./poolRequests";

/** The requests that end sessions at the pool. Each holds the session's token, so it goes once the pool has answered. */
const KEY = "ENDED_SESSIONS";

let requests: Promise<readonly PoolRequest[]> | undefined;
let isTelling = false;

/** Ends at the pool a session that the device forgets: now, or when `tellPool` is next called with a connection. */
export async function endAtPool(request: PoolRequest): Promise<void> {
  await change((others) => [...others, request]);
  await tellPool();
}

/** Sends what the pool hasn't answered yet, also in an earlier run of the app. */
export async function tellPool(): Promise<void> {
  if (isTelling) return;
  isTelling = true;
  for (const request of await read()) {
    const isTold = await askPool(request).then(
      () => true,
      () => false,
    );
    if (isTold) await change((others) => others.filter((other) => other !== request));
  }
  isTelling = false;
}

function read() {
  requests ??= readKept();
  return requests;
}

/** What can't be read is lost: it must not keep later sessions from being ended. */
async function readKept(): Promise<readonly PoolRequest[]> {
  try {
    const kept: unknown = JSON.parse((await deviceStorage.getItem(KEY)) ?? "[]");
    return Array.isArray(kept) ? kept.filter((request) => typeof request?.address === "string") : [];
  } catch {
    return [];
  }
}

async function change(edit: (requests: readonly PoolRequest[]) => readonly PoolRequest[]): Promise<void> {
  requests = read().then(edit);
  // On a full phone this run's memory has to do.
  await deviceStorage.setItem(KEY, JSON.stringify(await requests)).catch(() => {});
}
