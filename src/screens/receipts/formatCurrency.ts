/**
 * Dollars as they are typed: "12.5" gives "$12.5", and when `final` "$12.50". Further decimals are cut.
 * It goes by the text alone, formatted or not: Android drops a field's rewrite when another key came first.
 */
export function formatCurrency(text: string, final = false): string {
  const ungrouped = text.replace(/,(?=\d{3}(\D|$))/g, "");
  const amount = ungrouped.replace(/[^\d.,]/g, "");
  if (amount === "") return "";
  // Some keyboards have a comma in the point's place. It stays until the field is left: it may come to group thousands.
  const [whole, ...afterPoints] = amount.split(/[.,]/);
  const dollars = `$${whole || "0"}`;
  const cents = afterPoints.join("").slice(0, 2);
  if (final) return `${dollars}.${cents.padEnd(2, "0")}`;
  const [point] = amount.match(/[.,]/) ?? [];
  return point ? `${dollars}${point}${cents}` : dollars;
}
