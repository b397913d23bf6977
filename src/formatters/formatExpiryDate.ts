/** Puts the slash into a card's expiry date while it is typed: "1225" reads "12/25". */
export function formatExpiryDate(text = ""): string {
  return (text.replaceAll("/", "").match(/\d{1,2}/g) ?? []).join("/");
}
