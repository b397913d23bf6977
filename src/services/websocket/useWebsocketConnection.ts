import { useEffect, useState } from "react";
import { useAppState } from "@/hooks/useAppState";
import { useEffectEvent } from "@/hooks/useEffectEvent";
import { getConfig } from "../config";
import { logger } from "../logger";
import { getAuthToken } from "./getAuthToken";

const PING = JSON.stringify({ message: "PING" });
const PING_INTERVAL_MS = 5 * 60_000;

/** As the server sent it: nothing but the event's name has been checked. */
export type WebsocketPayload = Readonly<Record<string, unknown>>;

type SocketState = "connected" | "closed" | "error";
type Subscription = { eventName: string; onWebsocketMessage: (payload: WebsocketPayload) => void };

/**
 * Hands on the server's events of one name, for as long as the caller is drawn and a member signed in.
 * A socket that has closed stays so: only a new token opens another.
 */
export function useWebsocketConnection({ eventName, onWebsocketMessage }: Subscription) {
  const token = useHeldToken();
  const [socketState, setSocketState] = useState<SocketState>();

  const handleFrame = useEffectEvent((text: string) => {
    try {
      const { message } = JSON.parse(text);
      if (message?.websocketEventType === eventName) onWebsocketMessage(message);
    } catch (error) {
      logger.log("error processing incoming websocket message", { error });
    }
  });

  useEffect(() => (token ? connect(token, handleFrame, setSocketState) : undefined), [token, handleFrame]);

  return { socketState };
}

/** Asked for anew whenever the app comes to the front, since it may have been renewed. */
function useHeldToken(): string | null | undefined {
  const appState = useAppState() ?? "active";
  const [token, setToken] = useState<string | null>();

  useEffect(() => {
    if (appState === "inactive") setToken(undefined);
    if (appState !== "active") return;
    let isCurrent = true;
    getAuthToken().then((answer) => isCurrent && setToken(answer));
    return () => {
      isCurrent = false;
    };
  }, [appState]);

  return token;
}

/** Returns what ends the connection. */
function connect(token: string, onFrame: (text: string) => void, onState: (state: SocketState) => void) {
  let socket: WebSocket;
  try {
    socket = new WebSocket(`${getConfig().WS_API_URL}?token=${token}`);
  } catch {
    // Without the error: it quotes the address, and so the token.
    logger.error("websocket could not be opened");
    onState("error");
    return undefined;
  }
  socket.onopen = () => onState("connected");
  socket.onclose = () => onState("closed");
  socket.onerror = () => onState("error");
  socket.onmessage = ({ data }) => onFrame(data);
  const keepAlive = setInterval(() => {
    if (socket.readyState === WebSocket.OPEN) socket.send(PING);
  }, PING_INTERVAL_MS);

  return () => {
    clearInterval(keepAlive);
    Object.assign(socket, { onopen: null, onclose: null, onerror: null, onmessage: null });
    socket.close();
  };
}
