/**
 * Dollars as they are typed: "12.5" gives "$12.5", and when `final` "$12.50". Further decimals are cut.
 * It goes by the text alone, formatted or not: Android drops a field's rewrite when another key came first.
 */
export function formatCurrency(text: string, final = false): string {
  // Some keyboards have a comma in the point's place. One before three digits separates thousands.
  const pointed = text.includes(".") ? text : text.replace(/,(?=\d{0,2}$)/, ".");
  const amount = pointed.replace(/[^\d.]/g, "");
  if (amount === "") return "";
  const [whole, ...afterPoints] = amount.split(".");
  const dollars = `$${whole || "0"}`;
  const cents = afterPoints.join("").slice(0, 2);
  if (final) return `${dollars}.${cents.padEnd(2, "0")}`;
  return afterPoints.length > 0 ? `${dollars}.${cents}` : dollars;
}
