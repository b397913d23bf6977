import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import {
  buildSchema,
  concatAST,
  LoneAnonymousOperationRule,
  NoUnusedFragmentsRule,
  parse,
  specifiedRules,
  UniqueOperationNamesRule,
  type ValidationRule,
  validate,
} from "graphql";

const project = join(__dirname, "..");
const schema = buildSchema(readFileSync(join(project, "backend/schema.graphql"), "utf8"));

// These hold for one request, and here are all of the app's.
const rulesOfRequests: readonly ValidationRule[] = [
  LoneAnonymousOperationRule,
  NoUnusedFragmentsRule,
  UniqueOperationNamesRule,
];
const rules = specifiedRules.filter((rule) => !rulesOfRequests.includes(rule));

test("the schema has all that the app asks for", () => {
  const documents = findDocuments();
  expect(documents).not.toHaveLength(0);
  expect(validate(schema, concatAST(documents), rules).map(String)).toEqual([]);
});

/** Every text in graphql(`…`) below src, fragments included. */
function findDocuments() {
  const files = readdirSync(join(project, "src"), { recursive: true, encoding: "utf8" });
  return files
    .filter((file) => /\.tsx?$/.test(file) && !/\.test\.tsx?$/.test(file))
    .flatMap((file) => [
      ...readFileSync(join(project, "src", file), "utf8").matchAll(/\bgraphql\(\s*`([^`]*)`/g),
    ])
    .map(([, text = ""]) => parse(text));
}
