import { setMaxListeners } from "node:events";

// Each request listens for the app's end while it runs, and a start sends more than the ten that Node takes for a leak.
setMaxListeners(30);

/** Warnings that tell of no fault. All others reach the report. */
const expectedWarnings = [
  // Tests break connections on purpose.
  /^(Query|Mutation): Attempt \d+ failed/,
  // Screens are opened with callbacks, which would matter only if the navigation's state were stored.
  /^Non-serializable values were found in the navigation state/,
  // The group order's stack is opened by the name of its first screen.
  /^Found screens with the same name .*\s+App > GroupOrderTypeModal, App > GroupOrderTypeModal > GroupOrderTypeModal\n/,
  // An answer of the local server can come while a test's step draws.
  /^An update to .* inside a test was not wrapped in act/,
];

for (const level of ["warn", "error"] as const) {
  const print = console[level];
  console[level] = (...parts: unknown[]) => {
    if (!expectedWarnings.some((expected) => expected.test(String(parts[0])))) print(...parts);
  };
}
