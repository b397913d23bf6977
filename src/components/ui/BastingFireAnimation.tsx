import { useEffect, useState } from "react";
import { View } from "react-native";
import { BASTINGS } from "@/constants";
import { FlameBurst, type FlameName } from "./FlameBurst";

const PLAIN_KEY = toKey(BASTINGS.plain.name.au);

const FLAMES_BY_KEY = new Map<string, FlameName>([
  ["extrahot", "fireExtraHot"],
  ["hot", "fireHot"],
  ["mild", "fireMild"],
  ["lemon&herb", "fireLemonHerb"],
  ["bbq", "fireBbq"],
  [PLAIN_KEY, "firePlain"],
  [PLAIN_KEY.replace("-", ""), "firePlain"],
]);

type BastingFireAnimationProps = {
  /** Labels. The flames are those of the last one. */
  selectedOptions: readonly string[];
  duration?: number;
  /** How far it reaches beyond its parent: below, to the left, above. */
  bottomExtend?: number;
  mx?: number;
  my?: number;
  /** Shows where it lies, in a colour of six hex digits. */
  debugColor?: string;
  testID?: string;
};

/** Lies over its parent, and flares up at each change of the selection. The first selection is no change. */
export function BastingFireAnimation({
  selectedOptions,
  duration = 2000,
  bottomExtend = 0,
  mx = 0,
  my = 0,
  debugColor,
  testID,
}: BastingFireAnimationProps) {
  // As a text, because the same selection comes in a new list at every drawing.
  const selection = JSON.stringify(selectedOptions);
  const [seenSelection, setSeenSelection] = useState(selection);
  const [burningSelection, setBurningSelection] = useState<string | null>(null);
  if (selection !== seenSelection) {
    setSeenSelection(selection);
    setBurningSelection(selection);
  }

  useEffect(() => {
    if (!burningSelection) return;
    const timer = setTimeout(() => setBurningSelection(null), duration);
    return () => clearTimeout(timer);
  }, [burningSelection, duration]);

  const flames = FLAMES_BY_KEY.get(toKey(selectedOptions.at(-1) ?? ""));
  return (
    <View
      className="pointer-events-none absolute right-0 items-center justify-end"
      style={[
        { top: -my, left: -mx, bottom: -bottomExtend },
        !!debugColor && { backgroundColor: `${debugColor}40`, borderColor: debugColor, borderWidth: 2 },
      ]}
    >
      {burningSelection !== null && flames && (
        <FlameBurst key={burningSelection} name={flames} testID={testID && `${testID}-${flames}`} />
      )}
    </View>
  );
}

function toKey(label: string): string {
  return label.toLowerCase().replace(/\s/g, "");
}
