/** The snake case of an event's text: "User Multi-Factor Auth Resent" gives "user_multi_factor_auth_resent". */
export function toEventName(text: string): string {
  return text
    .replace(/([a-z\d])([A-Z])/g, "$1_$2")
    .replace(/[^A-Za-z\d]+/g, "_")
    .toLowerCase();
}
