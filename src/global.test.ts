/*
 * Compiles the app's stylesheet with Tailwind and compares the background colours that come out
 * with the table in the constants, so that neither can change alone.
 */
import { readFileSync } from "node:fs";
import { join } from "node:path";
import { compile } from "tailwindcss";
import { classColors } from "@/constants/colors";

test("a class has the colour that the table gives its name", async () => {
  const css = readFileSync(join(__dirname, "global.css"), "utf8");
  // Modules are loaded from beside the stylesheet, while each imported stylesheet is replaced by
  // the bare utilities.
  const { build } = await compile(css, {
    loadModule: async (id) => ({ path: id, base: __dirname, module: require(join(__dirname, id)).default }),
    loadStylesheet: async (id) => ({ path: id, base: __dirname, content: "@tailwind utilities;" }),
  });
  const rules = build(Object.keys(classColors).map((name) => `bg-${name}`));
  // A name without a rule, or whose colour is not written as a hex value, is missing here and
  // fails the comparison.
  const colors = [...rules.matchAll(/\.bg-([\w-]+) {\s+background-color: (#\w+);/g)];
  expect(Object.fromEntries(colors.map(([, name, color]) => [name, color]))).toEqual(classColors);
});
