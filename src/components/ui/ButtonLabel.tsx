import { tv } from "tailwind-variants/lite";
import { type ButtonVariant, getDrawnVariant } from "./ButtonBase";
import { Text } from "./Text";

const label = tv({
  base: "text-center text-xs font-semibold uppercase leading-normal-1.35 tracking-button",
  variants: {
    drawnVariant: {
      primary: "text-fresh-white",
      secondary: "text-fresh-white",
      tertiary: "text-flame-grill-black",
      disabled: "text-fresh-white",
      "disabled-tertiary": "text-grey-30",
    },
  },
});

type ButtonLabelProps = {
  children: string;
  variant?: ButtonVariant;
  disabled?: boolean;
};

export function ButtonLabel({ children, variant = "primary", disabled = false }: ButtonLabelProps) {
  return (
    <Text className={label({ drawnVariant: getDrawnVariant(variant, disabled) })} numberOfLines={2}>
      {children}
    </Text>
  );
}
