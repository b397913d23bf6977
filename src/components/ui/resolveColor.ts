import { colors } from "@/constants";

/** "orange600", or "offerBoth.labelColor" inside a group. What the palette doesn't name stays as it is. */
export function resolveColor(color: string): string {
  const found = color.split(".").reduce<unknown>((group, key) => Object(group)[key], colors);
  return typeof found === "string" ? found : color;
}
