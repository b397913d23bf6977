import type { Server } from "node:http";
import { type WebSocket, WebSocketServer } from "ws";

export type OrderStatusUpdate = {
  websocketEventType: "ORDER_STATUS_UPDATE";
  status: string;
  driverName?: string;
  driverPhone?: string;
};

export type Tracking = {
  /** Tells a member's open apps of a change of an order. */
  send(memberId: string, update: OrderStatusUpdate): void;
  close(): void;
};

/** The order-tracking websocket at /tracking. `readMember` gives the id of the member whose ID token it is. */
export function openTracking(server: Server, readMember: (token: string) => string | undefined): Tracking {
  const sockets = new WebSocketServer({ noServer: true });
  const listeners = new Map<WebSocket, string>();

  // Whatever breaks a connection also closes it: nothing more is to be done.
  const ignore = () => {};

  server.on("upgrade", (request, socket, head) => {
    socket.on("error", ignore);
    const { pathname, searchParams } = new URL(`http://localhost${request.url}`);
    const memberId = readMember(searchParams.get("token") ?? "");
    if (pathname !== "/tracking" || !memberId) {
      socket.end("HTTP/1.1 401 Unauthorized\r\n\r\n", () => socket.destroy());
      return;
    }
    sockets.handleUpgrade(request, socket, head, (app) => {
      listeners.set(app, memberId);
      app.on("error", ignore);
      app.on("close", () => listeners.delete(app));
      app.on("message", (text) => {
        if (String(text) === '{"message":"PING"}') app.send('{"message":"PONG"}');
      });
    });
  });

  return {
    send(memberId, update) {
      for (const [app, listener] of listeners) {
        if (listener === memberId) app.send(JSON.stringify({ message: update }));
      }
    },
    close() {
      for (const app of listeners.keys()) app.terminate();
    },
  };
}
