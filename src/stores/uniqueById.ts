/** What the server lists twice is kept once, where it stood first. Neither a reference nor a list on screen can tell twins apart. */
export function uniqueById<Listed extends { readonly id: string }>(listed: readonly Listed[]): Listed[] {
  return [...new Map(listed.map((record) => [record.id, record])).values()];
}
