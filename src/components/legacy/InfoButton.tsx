/*
 * Puts an info icon in a `DiscButton`; callers choose only its target and background.
 */
import { Icon } from "@/components/ui/Icon";
import { DiscButton, type DiscButtonProps } from "./DiscButton";

export function InfoButton(props: Pick<DiscButtonProps, "redirectTo" | "background">) {
  return (
    <DiscButton accessibilityLabel="info" {...props}>
      <Icon name="info" />
    </DiscButton>
  );
}
