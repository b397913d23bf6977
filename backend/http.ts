import { createServer, type IncomingMessage, type Server, type ServerResponse } from "node:http";

/** Serves `answer` to pages of any origin: the browser app has an address of its own. */
export function createHttpServer(answer: (request: Request) => Promise<Response>): Server {
  return createServer(async (incoming, outgoing) => {
    const isPreflight = incoming.method === "OPTIONS";
    const response = isPreflight ? new Response() : await read(incoming).then(answer).catch(describeFault);
    // Such a response stands for a connection that broke.
    if (response.type === "error") outgoing.destroy();
    else await write(response, incoming, outgoing);
  });
}

async function read(incoming: IncomingMessage): Promise<Request> {
  const chunks: Buffer[] = [];
  for await (const chunk of incoming) chunks.push(chunk);
  const headers = Object.entries(incoming.headers).map(
    ([name, value]) => [name, String(value)] as [string, string],
  );
  return new Request(`http://${incoming.headers.host}${incoming.url}`, {
    method: incoming.method,
    headers,
    body: chunks.length > 0 ? Buffer.concat(chunks) : undefined,
  });
}

async function write(response: Response, incoming: IncomingMessage, outgoing: ServerResponse): Promise<void> {
  outgoing.writeHead(response.status, {
    ...Object.fromEntries(response.headers),
    "access-control-allow-origin": "*",
    "access-control-allow-headers": incoming.headers["access-control-request-headers"] ?? "*",
    "access-control-max-age": "3600",
  });
  outgoing.end(Buffer.from(await response.arrayBuffer()));
}

function describeFault(error: unknown): Response {
  console.error(error);
  return new Response(String(error), { status: 500 });
}
