import { once } from "node:events";
import { readFile } from "node:fs/promises";
import type { AddressInfo } from "node:net";
import { extname, join } from "node:path";
import { answerApiCall, describeApiCall } from "./api";
import { createHttpServer } from "./http";
import { IdentityPool, type Message } from "./identity/IdentityPool";
import { answerIdentityCall } from "./identity/protocol";
import { readIdToken } from "./identity/tokens";
import { answerPlacesCall } from "./places/protocol";
import { createSteering, type Steering } from "./steering";
import { openTracking, type Tracking } from "./tracking";
import { answerTrackingPage } from "./trackingPage";
import { answerPage } from "./webSite";
import { createWorld, type Market, type World } from "./world/createWorld";
import { moveOrdersOn } from "./world/orders/progress";

export type ServerOptions = {
  /** Any free one when absent. */
  port?: number;
  market?: Market;
  now?: () => Date;
  /** Gets the text of each SMS and e-mail. */
  print?: (line: string) => void;
  /** Where an invitation leads: "http://localhost:8081/", or on a phone the app's scheme with its "://". */
  appAddress?: string;
};

export type LocalServer = Steering & {
  /** "http://127.0.0.1:4000", without a slash at the end. */
  address: string;
  market: Market;
  /** What the server knows now; `reset` makes a new one. */
  readonly world: World;
  readonly identity: IdentityPool;
  /** Every SMS and e-mail so far, oldest first. */
  readonly messages: readonly Message[];
  tracking: Tracking;
  /** Stops the server's clock at a moment. */
  setClock(date: Date): void;
  /** Makes everything as it was after the start. */
  reset(): void;
  close(): Promise<void>;
};

const CLOSING_TIME_MS = 300;

/** Stands in for all of the chain's servers. It keeps everything in memory, so each start finds the same world. */
export async function startServer({
  port = 0,
  market = "au",
  now = () => new Date(),
  print = console.log,
  appAddress,
}: ServerOptions = {}): Promise<LocalServer> {
  if (!["au", "nz"].includes(market)) throw new Error(`The market is "au" or "nz", not "${market}"`);
  const steering = createSteering();
  let readClock: () => Date;
  let messages: Message[];
  let world: World;
  let identity: IdentityPool;
  reset();

  const server = createHttpServer(answer);
  const tracking = openTracking(server, (token) => findMember(token)?.id);
  let lastTime: number | undefined;
  const kitchen = setInterval(() => {
    const now = readClock();
    // While a test's clock stands still, its orders stay as the test has put them.
    if (lastTime !== undefined && lastTime !== now.getTime()) moveOrdersOn(world, now, tracking);
    lastTime = now.getTime();
  }, 1_000);
  server.listen(port, "127.0.0.1");
  await once(server, "listening");
  const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;

  async function answer(request: Request): Promise<Response> {
    const { pathname, search } = new URL(request.url);
    const [, folder] = pathname.split("/");
    if (folder === "public" || folder === "private") return answerApi(request, folder);
    if (folder === "identity") return answerIdentity(request);
    if (folder === "places") return answerPlaces(request);
    if (folder === "pictures") return answerPicture(pathname);
    if (pathname === "/site/join" && appAddress) return Response.redirect(`${appAddress}join${search}`);
    if (folder === "site") return answerPage(pathname);
    if (folder === "track") return answerTrackingPage(pathname, world);
    return new Response("Nothing here", { status: 404 });
  }

  async function answerApi(request: Request, endpoint: "public" | "private"): Promise<Response> {
    const call = describeApiCall(await request.clone().json());
    const token = request.headers.get("authorization") ?? "";
    return steering.steer(call, () =>
      answerApiCall(request, {
        endpoint,
        world,
        member: endpoint === "private" ? findMember(token) : undefined,
        groupSessionId: request.headers.get("group-session-id") ?? undefined,
        address: new URL(request.url).origin,
        now: readClock,
        identity,
        sendMessage,
        tracking,
      }),
    );
  }

  async function answerIdentity(request: Request): Promise<Response> {
    const [, operation = ""] = request.headers.get("x-amz-target")?.split(".") ?? [];
    const input = await request.json();
    return steering.steer({ names: [operation], variables: input }, async () =>
      answerIdentityCall(identity, operation, input),
    );
  }

  async function answerPlaces(request: Request): Promise<Response> {
    const { pathname, searchParams } = new URL(request.url);
    const [, , operation = ""] = pathname.split("/");
    return steering.steer({ names: [operation], variables: Object.fromEntries(searchParams) }, async () =>
      answerPlacesCall(operation, searchParams, request.headers),
    );
  }

  function findMember(token: string) {
    const memberId = readIdToken(token, readClock());
    return world.members.find(({ id }) => id === memberId);
  }

  function reset(): void {
    readClock = now;
    messages = [];
    world = createWorld({ market, now: () => readClock() });
    identity = new IdentityPool({ world, now: () => readClock(), sendMessage });
    steering.forget();
  }

  function sendMessage(message: Message): void {
    messages.push(message);
    print(`To ${message.to}: ${message.text}`);
  }

  return {
    address,
    market,
    tracking,
    answerNext: steering.answerNext,
    holdNext: steering.holdNext,
    holdAll: steering.holdAll,
    received: steering.received,
    get world() {
      return world;
    },
    get identity() {
      return identity;
    },
    get messages() {
      return messages;
    },
    setClock(date) {
      readClock = () => date;
    },
    reset,
    async close() {
      clearInterval(kitchen);
      server.close();
      tracking.close();
      server.closeIdleConnections();
      // Answers on their way arrive; the ones steered never to come are cut off.
      const cutOff = setTimeout(() => server.closeAllConnections(), CLOSING_TIME_MS);
      await once(server, "close");
      clearTimeout(cutOff);
    },
  };
}

const contentTypes: Record<string, string> = {
  ".jpg": "image/jpeg",
  ".mp4": "video/mp4",
  ".pdf": "application/pdf",
  ".png": "image/png",
  ".svg": "image/svg+xml",
  ".webp": "image/webp",
};

/** A URL's path has its dots resolved, so it stays within the folder. */
async function answerPicture(pathname: string): Promise<Response> {
  try {
    const file = await readFile(join(__dirname, pathname));
    const contentType = contentTypes[extname(pathname)] ?? "application/octet-stream";
    return new Response(file, { headers: { "content-type": contentType, "cache-control": "max-age=3600" } });
  } catch {
    return new Response("No such picture", { status: 404 });
  }
}
