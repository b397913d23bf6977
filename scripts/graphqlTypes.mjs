import { execFile } from "node:child_process";
import { watch } from "node:fs";
import { promisify } from "node:util";
import { project } from "./install.mjs";

/** Writes the types of the app's operations from backend/schema.graphql, now and whenever that changes. */
export function followSchema() {
  let writing = writeTypes();
  // Editors put a new file in the place of the old one, so it is the folder that is watched.
  watch(`${project}/backend`, (_, file) => {
    if (file === "schema.graphql") writing = writing.then(writeTypes);
  });
}

async function writeTypes() {
  try {
    await promisify(execFile)("npx", ["gql.tada", "generate", "output"], { cwd: project });
  } catch ({ stderr, stdout }) {
    console.log(`The types couldn't follow backend/schema.graphql:\n${stderr}${stdout}`);
  }
}
