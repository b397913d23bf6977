import { act, renderHook } from "@testing-library/react-native";
import { AppState, type AppStateStatus } from "react-native";
import { logger } from "../logger";
import { getAuthToken } from "./getAuthToken";
import { useWebsocketConnection } from "./useWebsocketConnection";

jest.mock("./getAuthToken");
jest.mock("../config", () => ({ getConfig: () => ({ WS_API_URL: "wss://tracking.example" }) }));

let sockets: FakeSocket[];
let changeAppState: (state: AppStateStatus) => void;

class FakeSocket {
  static OPEN = 1;
  readyState = 0;
  onmessage?: (frame: { data: string }) => void;
  send = jest.fn();
  close = jest.fn();
  constructor(readonly address: string) {
    if (address.includes("#")) throw new SyntaxError(`The URL '${address}' is invalid`);
    sockets.push(this);
  }
}

beforeEach(() => {
  sockets = [];
  jest.useFakeTimers();
  Object.assign(globalThis, { WebSocket: FakeSocket });
  jest.mocked(getAuthToken).mockResolvedValue("a.b.c");
  jest.spyOn(AppState, "addEventListener").mockImplementation((_event, listener) => {
    changeAppState = listener;
    return { remove() {} };
  });
});

afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

async function connect() {
  const onWebsocketMessage = jest.fn();
  const { unmount } = await renderHook(() =>
    useWebsocketConnection({ eventName: "NEWS", onWebsocketMessage }),
  );
  return { onWebsocketMessage, unmount };
}

test("only the events of its name are handed on, also after a frame that can't be read", async () => {
  const log = jest.spyOn(logger, "log").mockImplementation();
  const { onWebsocketMessage } = await connect();
  const news = { websocketEventType: "NEWS", status: "PICKED_UP" };
  for (const data of [
    '{"message":"PONG"}',
    "{}",
    "<html>",
    '{"message":{"websocketEventType":"OTHER"}}',
    JSON.stringify({ message: news }),
  ]) {
    sockets[0]?.onmessage?.({ data });
  }
  expect(onWebsocketMessage.mock.calls).toEqual([[news]]);
  expect(log).toHaveBeenCalledTimes(1);
});

test("it pings every five minutes while it is open, and not once its screen is gone", async () => {
  const { unmount } = await connect();
  const socket = sockets[0]!;
  expect(socket.address).toBe("wss://tracking.example?token=a.b.c");
  jest.advanceTimersByTime(300_000);
  socket.readyState = FakeSocket.OPEN;
  jest.advanceTimersByTime(299_999);
  expect(socket.send).not.toHaveBeenCalled();

  jest.advanceTimersByTime(1);
  await unmount();
  jest.advanceTimersByTime(300_000);
  expect(socket.send.mock.calls).toEqual([['{"message":"PING"}']]);
  expect(socket.close).toHaveBeenCalled();
});

test.each([
  { states: ["background", "active"], token: "a.b.c", areClosed: [false] },
  { states: ["background", "active"], token: "d.e.f", areClosed: [true, false] },
  { states: ["inactive"], token: "a.b.c", areClosed: [true] },
  { states: ["inactive", "active"], token: "a.b.c", areClosed: [true, false] },
] as const)(
  "after $states with the token $token, its sockets are closed: $areClosed",
  async ({ states, token, areClosed }) => {
    await connect();
    jest.mocked(getAuthToken).mockResolvedValue(token);
    for (const state of states) await act(async () => changeAppState(state));
    expect(sockets.map(({ close }) => close.mock.calls.length > 0)).toEqual(areClosed);
  },
);

test("a token that comes after the app went inactive opens nothing", async () => {
  let answer = (_token: string) => {};
  jest.mocked(getAuthToken).mockReturnValue(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  await connect();
  await act(async () => changeAppState("inactive"));
  await act(async () => answer("a.b.c"));
  expect(sockets).toEqual([]);
});

test("an address that is refused is logged without its token", async () => {
  const error = jest.spyOn(logger, "error").mockImplementation();
  jest.mocked(getAuthToken).mockResolvedValue("secret#");
  await connect();
  expect(error.mock.calls).toEqual([["websocket could not be opened"]]);
});
