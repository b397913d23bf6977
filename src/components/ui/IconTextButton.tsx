/*
 * Puts an icon before the text of a button. The variant and the disabled state go to the base, the
 * label and the icon colour alike, so the three agree.
 */
import { colors } from "@/constants";
import { ButtonBase, type ButtonBaseProps } from "./ButtonBase";
import { ButtonLabel } from "./ButtonLabel";
import type { Drawing } from "./icons";

const DISABLED_ICON_COLOR = "#B3B3B3";

/**
 * The left-out props are settled here, so callers can't pass them.
 */
type IconTextButtonProps = Omit<ButtonBaseProps, "children" | "size" | "className" | "style"> & {
  children: string;
  icon: Drawing;
  iconSize?: number;
};

export function IconTextButton({
  children,
  icon: ButtonIcon,
  iconSize = 24,
  variant = "tertiary",
  disabled,
  accessibilityLabel = children,
  ...props
}: IconTextButtonProps) {
  // Black for "tertiary", white for the other variants; `disabled` overrides both with grey.
  const iconColor = variant === "tertiary" ? colors.black : colors.white;
  return (
    <ButtonBase
      accessibilityLabel={accessibilityLabel}
      className="justify-center"
      disabled={disabled}
      variant={variant}
      {...props}
    >
      <ButtonIcon fill={disabled ? DISABLED_ICON_COLOR : iconColor} height={iconSize} width={iconSize} />
      <ButtonLabel disabled={disabled} variant={variant}>
        {children}
      </ButtonLabel>
    </ButtonBase>
  );
}
