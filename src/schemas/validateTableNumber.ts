/** True for a number a table can have, and for none. */
export function validateTableNumber(text = ""): boolean {
  const number = text.trim();
  return /^\d*$/.test(number) && !number.includes("00") && number !== "0";
}
