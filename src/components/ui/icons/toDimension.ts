/** Icons take "20px" too; a view only numbers and percentages. */
export function toDimension(length: number | string): number | `${number}%` {
  if (typeof length === "number") return length;
  const amount = Number.parseFloat(length);
  return length.endsWith("%") ? `${amount}%` : amount;
}
