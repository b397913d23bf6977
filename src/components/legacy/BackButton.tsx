/*
 * Puts an arrow or a cross into the round `DiscButton` and hands on the rest, including the press
 * handler `redirectTo`.
 */
import { Icon } from "@/components/ui/Icon";
import { DiscButton, type DiscButtonProps } from "./DiscButton";

type BackButtonProps = Omit<DiscButtonProps, "children"> & {
  /** A cross in place of the arrow. */
  useCloseButton?: boolean;
};

/**
 * The label stays "Back" with the cross too, unless the caller passes another.
 */
export function BackButton({ useCloseButton, accessibilityLabel = "Back", ...props }: BackButtonProps) {
  return (
    <DiscButton accessibilityLabel={accessibilityLabel} {...props}>
      <Icon name={useCloseButton ? "cross" : "angleLeft"} />
    </DiscButton>
  );
}
