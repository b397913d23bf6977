/** Android looked for the server's address, or for a connection to it, in vain. A browser doesn't tell that apart. */
const NO_CONNECTION = /UnknownHostException|Unable to resolve host|ConnectException|Failed to connect to/;

/** Whether a request that failed can't have reached the server. Only true of one that the phone sends once. */
export function neverLeft(error: unknown): boolean {
  return error instanceof Error && NO_CONNECTION.test(error.message);
}
