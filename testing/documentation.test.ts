import { existsSync, readFileSync } from "node:fs";
import { join } from "node:path";

const project = join(__dirname, "..");

test.each(["README.md", "ARCHITECTURE.md", "CREDITS.md"])("what %s points at exists", (document) => {
  const text = readFileSync(join(project, document), "utf8");
  const links = [...text.matchAll(/\]\((?!http)([^)]+)\)/g)].map(([, path = ""]) => path);
  expect(links.length).toBeGreaterThan(3);
  expect(links.filter((path) => !existsSync(join(project, path)))).toEqual([]);
});
