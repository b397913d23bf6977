// A label ends at its dot and a path segment at its slash, so a text can be divided in one way only: a long one that
// doesn't fit is refused at once.
const URL_PATTERN =
  /^(https?:\/\/)?(([a-z\d]([a-z\d-]*[a-z\d])?\.)+[a-z]{2,}|\d{1,3}(\.\d{1,3}){3})(:\d+)?(\/[a-z\d%_.~+-]*)*(\?[a-z\d;&%_.~+=-]*)?(#[a-z\d_-]*)?$/i;

/** Takes a web address with or without "https://". Its host has a domain or is an IP address: not "localhost". */
export function isValidURL(text: string): boolean {
  return URL_PATTERN.test(text);
}
