/** The legacy kit's size unit, in pixels. */
export const REM = 12;

export const ORDER_PICKER_EXPANDED = 64;

export const ORDER_PICKER_COMPACT = 48;

/** Without the safe area below it. */
export const TAB_BAR_CONTENT = 57.7;

/** Under a legacy screen's scroll content, while the cart button floats above it. */
export const CART_ACTION_BUTTON_SPACE = "70px";

export const ACTION_BUTTON_TRAY_SPACE = "40px";

/** What is left for a sheet between the order-type picker and the tab bar. */
export function calculateSheetHeight(
  screenHeight: number,
  topInset: number,
  bottomInset: number,
  pickerHeight: number,
): number {
  return screenHeight - topInset - bottomInset - pickerHeight - TAB_BAR_CONTENT;
}
