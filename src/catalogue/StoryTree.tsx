/*
 * Shows the entries as a searchable tree, grouped under family headings, with at most one entry
 * open. The search narrows the entries first, and the rest is then grouped, so a family without a
 * match loses its heading too. On first layout the list jumps to the entry of the selected
 * variant. A press on a chip hands its variant to the parent, which owns the selection; search
 * text and open entry live here and are lost when the tree unmounts.
 */
import { useRef, useState } from "react";
import { ScrollView, TextInput, TouchableOpacity, View } from "react-native";
import { Text } from "@/components/ui";
import { colors } from "@/constants";
import { Chip } from "./Chip";
import type { Entry, Variant } from "./collectStories";

type StoryTreeProps = { entries: Entry[]; selected: Variant; onSelect: (variant: Variant) => void };

/** Families, their components, and the variants of the one that is open. */
export function StoryTree({ entries, selected, onSelect }: StoryTreeProps) {
  const [search, setSearch] = useState("");
  // Starts at the entry of the shown variant. A title, not an index, because the search changes
  // positions. Undefined when all are closed.
  const [openTitle, setOpenTitle] = useState<string | undefined>(selected.meta.title);
  const list = useRef<ScrollView>(null);
  // Layout is reported again whenever the row moves, as when an entry above it opens or the search
  // changes. Without this mark the list would jump away under the reader's finger. A ref, since
  // nothing drawn depends on it.
  const hasScrolled = useRef(false);
  // Looks through the whole title, family included, so " ui " finds "UI/Counter". An empty search
  // finds everything.
  const found = entries.filter(({ title }) => title.toLowerCase().includes(search.trim().toLowerCase()));

  // Leaves 100 above the row so that its surroundings show: a row at 640 scrolls to 540. The rows
  // must stay direct children of the scroll view's content, because `y` is measured from their
  // parent.
  const scrollOnceTo = (y: number) => {
    if (!hasScrolled.current) list.current?.scrollTo({ y: y - 100, animated: false });
    hasScrolled.current = true;
  };

  return (
    <View className="flex-1">
      <View className="gap-2 p-4 pb-2">
        <Text className="font-ardels-hand text-4xl" role="heading">
          Ardel's components
        </Text>
        <TextInput
          aria-label="Find a component"
          autoCapitalize="none"
          autoCorrect={false}
          className="h-11 rounded-full border border-warm-white-5 bg-fresh-white px-4 font-barlow text-base"
          onChangeText={setSearch}
          placeholder="Find a component"
          placeholderTextColor={colors.grey70}
          value={search}
        />
      </View>
      <ScrollView contentContainerClassName="px-4 pb-4" keyboardShouldPersistTaps="handled" ref={list}>
        {found.length === 0 && <Text className="py-4 text-grey-70">No component has that in its name.</Text>}
        {groupByFamily(found).flatMap(([family, members]) => [
          <Text
            className="pt-4 pb-1 font-bold uppercase tracking-label text-primary-red"
            key={family}
            role="heading"
          >
            {family}
          </Text>,
          ...members.map((entry) => (
            <View
              className="border-b border-warm-white-4"
              key={entry.title}
              onLayout={
                entry.title === selected.meta.title
                  ? (event) => scrollOnceTo(event.nativeEvent.layout.y)
                  : undefined
              }
            >
              <Branch
                entry={entry}
                isOpen={entry.title === openTitle}
                onSelect={onSelect}
                onToggle={() => setOpenTitle(entry.title === openTitle ? undefined : entry.title)}
                selected={selected}
              />
            </View>
          )),
        ])}
      </ScrollView>
    </View>
  );
}

type BranchProps = Omit<StoryTreeProps, "entries"> & { entry: Entry; isOpen: boolean; onToggle: () => void };

/**
 * The row shows the last part of the title and the number of variants. The selected chip is found
 * by identity, which holds as long as `selected` comes from the same entries.
 */
function Branch({ entry: { title, variants }, isOpen, onToggle, selected, onSelect }: BranchProps) {
  return (
    <>
      <TouchableOpacity
        aria-expanded={isOpen}
        className="min-h-11 flex-row items-center justify-between"
        onPress={onToggle}
        accessibilityRole="button"
        testID={`entry:${title}`}
      >
        <Text className={`text-base ${isOpen ? "font-bold" : "font-medium"}`}>{title.split("/").at(-1)}</Text>
        <Text className="text-grey-70">{variants.length}</Text>
      </TouchableOpacity>
      {isOpen && (
        <View className="flex-row flex-wrap gap-2 pb-3">
          {variants.map((variant) => (
            <Chip
              key={variant.id}
              onPress={() => onSelect(variant)}
              selected={variant === selected}
              testID={`variant:${variant.id}`}
            >
              {variant.label}
            </Chip>
          ))}
        </View>
      )}
    </>
  );
}

/** A family stands where its first member does. */
function groupByFamily(entries: Entry[]): [string, Entry[]][] {
  // A Map keeps the order of first insertion. "UI/Card", "Legacy/Tag", "UI/Zebra" become UI with
  // Card and Zebra, then Legacy with Tag.
  const families = new Map<string, Entry[]>();
  for (const entry of entries) {
    // "UI/Forms/Field" belongs to "UI / Forms". A title without a slash falls under an empty
    // heading.
    const family = entry.title.split("/").slice(0, -1).join(" / ");
    families.set(family, [...(families.get(family) ?? []), entry]);
  }
  return [...families];
}
