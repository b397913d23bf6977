type MenuItem = { readonly groupName?: string | null };

type Grouping<Item> = {
  items: readonly Item[];
  /** Keeps the first size of each item, and everything that comes in one size. */
  uniqueItemsOnly?: boolean;
};

type WithSizes<Item, Size> = Omit<Item, "otherSizes"> & { otherSizes: Size[] };

/** The items in their order. Each that has a group name is a copy that knows all sizes of its group, itself included. */
export function groupMenuItemsByGroupName<Item extends MenuItem & { id: string }>(
  grouping: Grouping<Item> & { otherSizesAsIds: true },
): (Item | WithSizes<Item, string>)[];
export function groupMenuItemsByGroupName<Item extends MenuItem>(
  grouping: Grouping<Item>,
): (Item | WithSizes<Item, Item>)[];
export function groupMenuItemsByGroupName<Item extends MenuItem & { id?: string }>({
  items,
  uniqueItemsOnly,
  otherSizesAsIds,
}: Grouping<Item> & { otherSizesAsIds?: boolean }): MenuItem[] {
  const groups = new Map<string, unknown[]>();
  const grouped = items.map((item) => {
    if (!item.groupName) return item;
    // All sizes share the list, which is complete once the last has joined it.
    const otherSizes = groups.get(item.groupName) ?? [];
    groups.set(item.groupName, otherSizes);
    otherSizes.push(otherSizesAsIds ? item.id : item);
    return { ...item, otherSizes };
  });
  if (!uniqueItemsOnly) return grouped;
  return grouped.filter(
    (item) => item === (grouped.find((first) => findUniqueNonNullGroupNames(first, item)) ?? item),
  );
}

/** Whether two items are sizes of one; null unless both have a group name. */
export function findUniqueNonNullGroupNames(one: MenuItem, other: MenuItem): boolean | null {
  return one.groupName && other.groupName ? one.groupName === other.groupName : null;
}
