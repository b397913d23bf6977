import { readFileSync } from "node:fs";
import { join } from "node:path";
import { colors } from "@/constants";

/** Tokens with a name of their own for a colour of the table. */
const NAMES: Record<string, string> = {
  heatExtraHot: "extraHot",
  heatHot: "hot",
  heatMild: "mild",
  heatLemonHerb: "lemonAndHerb",
  heatBbq: "bbq",
};

test("a class and the colour table mean the same by a name", () => {
  const css = readFileSync(join(__dirname, "global.css"), "utf8");
  const tokens = [...css.matchAll(/--color-([\w-]+): (#\w+);/g)].map(([, token = "", color = ""]) => {
    const name = token.replace(/-(\w)/g, (_, letter: string) => letter.toUpperCase());
    return [NAMES[name] ?? name, color.toUpperCase()] as const;
  });
  const shared = tokens.filter(([name]) => name in colors);
  expect(shared).not.toHaveLength(0);
  expect(Object.fromEntries(shared)).toEqual(
    Object.fromEntries(shared.map(([name]) => [name, Reflect.get(colors, name)])),
  );
});
