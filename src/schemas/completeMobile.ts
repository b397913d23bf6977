/** What stands in place of a plus: in Australia one dials 0011, elsewhere 00, and a Japanese keyboard has a wide one. */
const OTHER_PLUS = /^(＋|(0011|00)(?=[1-9]))/;

/** The country's code of an Australian or a New Zealand mobile number, without its plus. */
const LACKS_PLUS = /^(?=610?4|640?2)/;

/** Accepted countries in which numbers begin with a zero that nobody dials from abroad. Italy's belongs to the number. */
const DOMESTIC_ZERO = /^(\+(?:27|33|353|44|49|61|64|81|86|91))0/;

/** The number as it is dialled from anywhere: "00440770…" and "+44(0)770…", without brackets and blanks, give "+44770…". */
export function completeMobile(number: string): string {
  return number.replace(OTHER_PLUS, "+").replace(LACKS_PLUS, "+").replace(DOMESTIC_ZERO, "$1");
}
