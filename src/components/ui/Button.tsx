import { ButtonBase, type ButtonBaseProps } from "./ButtonBase";
import { ButtonLabel } from "./ButtonLabel";

type ButtonProps = Omit<ButtonBaseProps, "children" | "className"> & {
  children: string;
  /** Shown while loading in place of the spinner. The button then still takes presses: pass `disabled` as well. */
  loadingText?: string;
};

export function Button({
  children,
  loadingText,
  loading = false,
  variant,
  disabled,
  accessibilityLabel = children,
  ...props
}: ButtonProps) {
  return (
    <ButtonBase
      accessibilityLabel={accessibilityLabel}
      className="justify-center"
      disabled={disabled}
      loading={loading && !loadingText}
      variant={variant}
      {...props}
    >
      <ButtonLabel disabled={disabled} variant={variant}>
        {loading && loadingText ? loadingText : children}
      </ButtonLabel>
    </ButtonBase>
  );
}
