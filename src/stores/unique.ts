export function firstOfEachKey<Key, Value>(entries: readonly (readonly [Key, Value])[]): Map<Key, Value> {
  const first = new Map<Key, Value>();
  for (const [key, value] of entries) {
    if (!first.has(key)) first.set(key, value);
  }
  return first;
}

/** What the server lists twice is kept once, as it stood first. Neither a reference nor a list on screen can tell twins apart. */
export function uniqueById<Listed extends { readonly id: string }>(listed: readonly Listed[]): Listed[] {
  return [...firstOfEachKey(listed.map((record) => [record.id, record])).values()];
}
