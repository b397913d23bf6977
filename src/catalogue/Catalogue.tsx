/*
 * Holds the state of the browsing screen and hands it down: the selected variant, the edits to its
 * args and the open panel. The selection is read from storage once, and nothing is drawn until
 * that has finished. Selecting in the tree and stepping in the bar both go through `select`, which
 * drops what belonged to the earlier variant. Edits flow from the controls panel into this state
 * and from there to the story, which sits alone in an error boundary, so the bar and the panels
 * outlive its failure.
 */
import { useEffect, useMemo, useState } from "react";
import { ScrollView, View } from "react-native";
import { KeyboardAvoidingView } from "react-native-keyboard-controller";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { ErrorBoundary } from "@/components/ErrorBoundary";
import { Text } from "@/components/ui";
import { ContainedWindows } from "@/components/ui/ModalWindow";
import { ActionsPanel } from "./ActionsPanel";
import { clearActionLog } from "./actionLog";
import { CatalogueBar, type Panel } from "./CatalogueBar";
import { ControlsPanel } from "./ControlsPanel";
import type { Entry, Variant } from "./collectStories";
import { StoryTree } from "./StoryTree";
import { StoryView } from "./StoryView";
import type { Args } from "./story";
import { storyStorage } from "./storyStorage";

const SELECTION_KEY = "CATALOGUE_SELECTED_STORY";

/** The browsing screen: one variant, and below it the way to the others, its controls and its actions. */
export function Catalogue({ entries }: { entries: Entry[] }) {
  const variants = useMemo(() => entries.flatMap((entry) => entry.variants), [entries]);
  // Undefined until storage has answered, null when it had no selection. Starting with null would
  // flash the first variant before the remembered one.
  const [selectedId, setSelectedId] = useState<string | null>();
  // Only the changed args, by name. `StoryView` and `ControlsPanel` each lay them over the story's
  // own.
  const [edits, setEdits] = useState<Args>({});
  const [panel, setPanel] = useState<Panel>();
  const { top, bottom } = useSafeAreaInsets();

  useEffect(() => {
    storyStorage.getItem(SELECTION_KEY).then(setSelectedId);
  }, []);

  // Also covers a stored id whose story has since been renamed or removed.
  const variant = variants.find(({ id }) => id === selectedId) ?? variants[0];
  if (selectedId === undefined || !variant) return null;

  // Edits and recorded actions belong to one variant, and the log is shared by the whole module,
  // so both are emptied here. The tree closes after a choice, while Controls and Actions stay open
  // from story to story.
  const select = ({ id }: Variant) => {
    setSelectedId(id);
    setEdits({});
    clearActionLog();
    storyStorage.setItem(SELECTION_KEY, id);
    if (panel === "Stories") setPanel(undefined);
  };
  // Wraps round at both ends. With three variants, going back from index 0 gives -1 % 3 = -1,
  // which `at` reads as the last; going on from index 2 gives 3 % 3 = 0.
  const step = (by: number) =>
    select(variants.at((variants.indexOf(variant) + by) % variants.length) ?? variant);
  const { noSafeArea } = { ...variant.meta.parameters, ...variant.story.parameters };

  // The key on `variant.id` remounts boundary and story at each change of variant, so neither an
  // error nor state is carried over. `ControlsPanel` needs the same key, because its text fields
  // read their value only when they mount.
  return (
    <View className="flex-1 bg-warm-white-1">
      <View className="flex-1">
        <View
          className="z-0 flex-1 overflow-hidden"
          style={{ marginTop: noSafeArea ? 0 : top }}
          testID="story"
        >
          <ErrorBoundary
            fallback={(error) => <ErrorPanel error={error} />}
            key={variant.id}
            onError={(error) => console.error(`${variant.id} can't be drawn:`, error)}
            resetKey={edits}
          >
            <ContainedWindows value={true}>
              <StoryView edits={edits} variant={variant} />
            </ContainedWindows>
          </ErrorBoundary>
        </View>
        {panel === "Stories" && (
          <View className="absolute inset-0 bg-warm-white-2" style={{ paddingTop: top }}>
            <StoryTree entries={entries} onSelect={select} selected={variant} />
          </View>
        )}
      </View>
      <KeyboardAvoidingView behavior="padding" enabled={panel !== undefined}>
        <View className="border-t border-warm-white-4 bg-fresh-white" style={{ paddingBottom: bottom }}>
          {panel === "Controls" && (
            <ControlsPanel
              edits={edits}
              key={variant.id}
              onEdit={(name, value) => setEdits((earlier) => ({ ...earlier, [name]: value }))}
              variant={variant}
            />
          )}
          {panel === "Actions" && <ActionsPanel />}
          <CatalogueBar onPanelChange={setPanel} onStep={step} panel={panel} variant={variant} />
        </View>
      </KeyboardAvoidingView>
    </View>
  );
}

function ErrorPanel({ error }: { error: unknown }) {
  return (
    <ScrollView className="flex-1 bg-error-tint" contentContainerClassName="gap-2 p-4">
      <Text className="text-lg font-bold">This story can't be drawn</Text>
      <Text selectable>{String(error)}</Text>
    </ScrollView>
  );
}
