/** As the API writes a date-time. */
export function inDays(now: Date, days: number): string {
  return new Date(now.getTime() + days * 24 * 60 * 60_000).toISOString();
}
