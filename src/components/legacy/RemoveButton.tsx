import { StockButton, type StockButtonProps } from "./StockButton";

/** As high as the row that it removes. */
export function RemoveButton(props: Omit<StockButtonProps, "icon">) {
  return (
    <StockButton
      {...props}
      body={{ bg: "errorPrimary", height: "100%", width: 100 }}
      color="white"
      disabledColor="greyPrimary"
    />
  );
}
