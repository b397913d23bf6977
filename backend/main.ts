/*
 * Starts the local server on the port from the environment, 4000 by default, and prints its
 * address.
 */
import { startServer } from "./server";
import type { Market } from "./world/createWorld";

const { PORT = "4000", DAVIRE_MARKET } = process.env;

// The server checks the market.
startServer({ port: Number(PORT), market: DAVIRE_MARKET as Market | undefined }).then(({ address }) =>
  console.log(`The local server answers at ${address}`),
);
