/*
 * Draws the kilojoules disclaimer as small grey text below other content.
 */
import { Text } from "@/components/ui";
import { ORDER_KILOJOULES_DISCLAIMER } from "@/constants";

export function KilojoulesNote() {
  return <Text className="text-xs leading-normal-1.4 text-grey-70">{ORDER_KILOJOULES_DISCLAIMER}</Text>;
}
