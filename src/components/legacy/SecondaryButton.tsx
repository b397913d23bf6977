/*
 * Turns a few choices of colour, border and icon into the look that StockButton draws. The active
 * state outranks the caller's icon and border colour, while a disabled button gets its grey from
 * StockButton.
 */
import { Icon } from "@/components/ui/Icon";
import type { Color } from "./resolveStyleProps";
import { CAPITAL_TITLE, ROUNDED_BODY, StockButton, type StockButtonProps } from "./StockButton";

type SecondaryButtonProps = Omit<StockButtonProps, "icon"> & {
  /** Green, with a tick in place of the icon. */
  isActive?: boolean;
  iconName?: string;
  hideBorder?: boolean;
  backgroundColor?: Color;
  borderColor?: Color;
};

export function SecondaryButton({
  isActive,
  iconName,
  hideBorder,
  backgroundColor = "white",
  borderColor = "black",
  ...props
}: SecondaryButtonProps) {
  // An empty or absent name gives false, which React draws as nothing. The margin of 12 parts the
  // icon from the title.
  const namedIcon = !!iconName && <Icon height={20} name={iconName} style={{ marginRight: 12 }} width={20} />;
  return (
    <StockButton
      {...props}
      body={{
        ...ROUNDED_BODY,
        bg: backgroundColor,
        borderColor: isActive ? "successPrimary" : borderColor,
        borderWidth: hideBorder ? 0 : 1,
      }}
      color={isActive ? "successPrimary" : "black"}
      disabledColor="grey300"
      icon={isActive ? <Icon fill="successPrimary" height={20} name="tick" width={20} /> : namedIcon}
      text={CAPITAL_TITLE}
    />
  );
}
