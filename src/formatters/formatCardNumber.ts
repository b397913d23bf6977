/** Groups a card's digits in fours while they are typed: "41111" reads "4111 1". */
export function formatCardNumber(text: string): string {
  return (text.replace(/\D/g, "").match(/\d{1,4}/g) ?? []).join(" ");
}
