import type { Meta, Story } from "./story";

export type StoryModule = { default: Meta } & Record<string, Story>;

/** The story files by their path, each loaded when it is called. */
export type StoryIndex = Record<string, () => StoryModule>;

export type Variant = { id: string; label: string; meta: Meta; story: Story };

/** One leaf of the catalogue's tree. */
export type Entry = { title: string; variants: Variant[] };

/** Entries in the order of their files, variants by name. Files of one title share an entry, and the later one wins. */
export function collectStories(index: StoryIndex): Entry[] {
  const titles = new Map<string, Record<string, Variant>>();
  for (const [path, load] of sortedByKey(index)) {
    try {
      const { default: meta, ...stories } = load();
      const variants = titles.get(meta.title) ?? {};
      for (const [name, story] of Object.entries(stories)) {
        variants[name] = { id: `${meta.title}/${name}`, label: story.name ?? toLabel(name), meta, story };
      }
      titles.set(meta.title, variants);
    } catch (error) {
      console.error(`The stories of ${path} can't be loaded:`, error);
    }
  }
  return [...titles].map(([title, variants]) => ({
    title,
    variants: sortedByKey(variants).map(([, variant]) => variant),
  }));
}

/** By character code, so that the order is the same in every locale. */
function sortedByKey<Value>(record: Record<string, Value>): [string, Value][] {
  return Object.entries(record).sort(([one], [other]) => (one < other ? -1 : 1));
}

/** "WithPriceAndKJ" reads "With Price And KJ". */
function toLabel(name: string): string {
  return name.replace(/([a-z\d])([A-Z])/g, "$1 $2");
}
