/*
 * Draws a round icon button for going back or closing, with icon and spoken label looked up by
 * `kind`.
 */
import { Icon } from "../Icon";
import { Pressable } from "../Pressable";

const KINDS = {
  back: { icon: "angleLeft", label: "Go back" },
  close: { icon: "cross", label: "Close" },
} as const;

type RoundHeaderButtonProps = {
  kind: keyof typeof KINDS;
  onPress?: () => void;
  accessibilityLabel?: string;
  focusable?: boolean;
  testID?: string;
};

/**
 * The remaining props are spread last, so a caller's `accessibilityLabel` replaces the default
 * one. `onPress` is called without the press event.
 */
export function RoundHeaderButton({ kind, onPress, ...props }: RoundHeaderButtonProps) {
  const { icon, label } = KINDS[kind];
  return (
    <Pressable
      accessibilityLabel={label}
      accessibilityRole="button"
      className="rounded-full bg-fresh-white p-2"
      hitSlop={8}
      onPress={() => onPress?.()}
      {...props}
    >
      <Icon height={20} name={icon} width={20} />
    </Pressable>
  );
}
