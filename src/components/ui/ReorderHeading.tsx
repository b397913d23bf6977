/*
 * A white, single-line heading that screen readers announce as a header. The `uppercase` class
 * sets the capitals, whatever case is passed.
 */
import { Text } from "./Text";

type ReorderHeadingProps = { children?: string; testID?: string };

export function ReorderHeading({ children = "ORDER AGAIN", testID }: ReorderHeadingProps) {
  return (
    <Text
      accessibilityRole="header"
      className="text-base font-bold uppercase leading-normal-1.35 tracking-button text-fresh-white"
      growth="slight"
      numberOfLines={1}
      testID={testID}
    >
      {children}
    </Text>
  );
}
