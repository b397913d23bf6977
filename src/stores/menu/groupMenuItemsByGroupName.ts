type MenuItem = { readonly groupName?: string | null };

/** The sizes of each item: every menu item that has a group name, in order, under that name. */
export function groupMenuItemsByGroupName<Item extends MenuItem>(items: Iterable<Item>): Map<string, Item[]> {
  const groups = new Map<string, Item[]>();
  for (const item of items) {
    if (!item.groupName) continue;
    const group = groups.get(item.groupName);
    if (group) group.push(item);
    else groups.set(item.groupName, [item]);
  }
  return groups;
}

/** Keeps the first size of each item, and everything that comes in one size. */
export function firstOfEachGroup<Item extends MenuItem>(items: readonly Item[]): Item[] {
  const seen = new Set<string>();
  return items.filter(({ groupName }) => {
    if (!groupName) return true;
    if (seen.has(groupName)) return false;
    seen.add(groupName);
    return true;
  });
}
