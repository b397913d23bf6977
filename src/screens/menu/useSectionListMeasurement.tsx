import {
  memo,
  type ReactNode,
  startTransition,
  useCallback,
  useEffect,
  useMemo,
  useRef,
  useState,
} from "react";
import { ScrollView, useWindowDimensions, View } from "react-native";
import { useEffectEvent } from "@/hooks/useEffectEvent";

/** Until a row is measured. With 0 the list would take all of them to be in view. */
const ESTIMATED_ROW_HEIGHT = 280;
/** Of the unseen layer, so that a press never waits for the rest of it. */
const SAMPLES_AT_A_TIME = 16;

type Section = { key: string; type?: string; category?: { name: string }; data: readonly unknown[] };
type ItemLayout = { length: number; offset: number; index: number };
type Heights = Record<string, number>;
type Part = "header" | "item";

type Measurement<S extends Section> = {
  sections: readonly S[];
  /** The unseen layer is drawn again whenever one of these functions is another. */
  renderMeasurementHeader(section: S): ReactNode;
  /** The row that stands for all of its section. Without one, the list reports the section's own. */
  renderMeasurementItem(section: S): ReactNode;
  listHeaderComponent?: ReactNode;
  itemSeparatorHeight?: number;
  /** Of the footer that stands between a section and the next. */
  sectionSeparatorHeight?: number;
};

/**
 * Knows where each entry of a section list stands, also those that were never drawn, so that the list can go straight
 * to a far one. To keep that cheap, all rows of a section have one height, and an unseen layer draws only one of them,
 * once for as long as the section keeps its name and its number of rows. What is in the list can change its height later,
 * and says so through `Measured`.
 */
export function useSectionListMeasurement<S extends Section>({
  sections,
  renderMeasurementHeader,
  renderMeasurementItem,
  listHeaderComponent,
  itemSeparatorHeight = 0,
  sectionSeparatorHeight = 0,
}: Measurement<S>) {
  const { width, fontScale } = useWindowDimensions();
  // Earlier heights serve until the new ones are there, so that the list doesn't move meanwhile.
  const [heights, setHeights] = useState<Heights>({});
  const reported = useRef<Heights>({}).current;
  /** What each section was like when its samples were drawn, by its key. */
  const [sampled, setSampled] = useState<Record<string, string>>({});
  const unsampled = useMemo(() => {
    const describe = ({ type = "cat", category, data }: S) =>
      [width, fontScale, type, category?.name, data.length].join(":");
    return sections
      .map((section) => ({ section, description: describe(section) }))
      .filter(({ section, description }) => sampled[section.key] !== description);
  }, [sections, sampled, width, fontScale]);
  const isComplete = (known: Heights) =>
    "listHeader" in known && sections.every((section) => keyOf("item", section) in known);
  const hasHeights = isComplete(heights);
  const isMeasured = unsampled.length === 0 && hasHeights;

  // The list is drawn again for all heights together, not for each that it learns at first.
  const publish = useEffectEvent(() => {
    if (isComplete(reported)) setHeights({ ...reported });
  });
  const report = useCallback(
    (key: string, height: number) => {
      // Rounding to the screen's pixels differs with where a part lies, and is no change.
      if (Math.abs((reported[key] ?? -1) - height) < 1) return;
      reported[key] = height;
      publish();
    },
    [reported, publish],
  );
  // The section that was waited for may go.
  useEffect(() => {
    if (!hasHeights) publish();
  }, [sections, hasHeights, publish]);

  const layouts = useMemo(() => {
    const table: ItemLayout[] = [];
    let offset = heights.listHeader ?? 0;
    const add = (length = 0) => {
      table.push({ length, offset, index: table.length });
      offset += length;
    };
    const sectionOffsets = sections.map((section) => {
      const start = offset;
      const rowHeight = heights[keyOf("item", section)] ?? ESTIMATED_ROW_HEIGHT;
      add(heights[keyOf("header", section)]);
      for (let left = section.data.length; left > 0; left -= 1)
        add(rowHeight + (left > 1 ? itemSeparatorHeight : 0));
      add(section === sections.at(-1) ? 0 : sectionSeparatorHeight);
      return start;
    });
    return {
      sectionOffsets,
      getItemLayout: (_: unknown, index: number): ItemLayout =>
        table[index] ?? { length: 0, offset: 0, index },
      getRowHeight: (section: S): number | undefined => heights[keyOf("item", section)],
    };
  }, [sections, heights, itemSeparatorHeight, sectionSeparatorHeight]);

  const ListHeader = useMemo(
    () => (
      <Measured name="listHeader" onHeight={report}>
        {listHeaderComponent}
      </Measured>
    ),
    [listHeaderComponent, report],
  );

  /** Wraps a part that the list itself draws. */
  const measure = useCallback(
    (part: Part, section: S, content: ReactNode) => (
      <Measured name={keyOf(part, section)} onHeight={report}>
        {content}
      </Measured>
    ),
    [report],
  );

  const MeasurementLayer = useMemo(
    () =>
      unsampled.length > 0 && (
        <UnseenLayer
          key={unsampled.map(({ description }) => description).join("|")}
          onMeasured={(measured) => {
            Object.assign(reported, measured);
            publish();
            const descriptions = unsampled.map(({ section, description }) => [section.key, description]);
            setSampled((known) => ({ ...known, ...Object.fromEntries(descriptions) }));
          }}
          samples={unsampled
            .flatMap(({ section }) => [
              { key: keyOf("header", section), content: renderMeasurementHeader(section) },
              { key: keyOf("item", section), content: renderMeasurementItem(section) },
            ])
            .filter(({ content }) => content)}
        />
      ),
    [unsampled, renderMeasurementHeader, renderMeasurementItem, reported, publish],
  );

  return { ...layouts, isMeasured, MeasurementLayer, ListHeader, measure };
}

function keyOf(part: Part, { key }: Section): string {
  return `${part}-${key}`;
}

type UnseenLayerProps = {
  samples: { key: string; content: ReactNode }[];
  /** Called when every sample has told its height. */
  onMeasured(heights: Heights): void;
};

function UnseenLayer({ samples, onMeasured }: UnseenLayerProps) {
  const heights = useRef<Heights>({}).current;
  // What can be seen comes first.
  const [drawnCount, setDrawnCount] = useState(0);
  useEffect(() => {
    if (drawnCount < samples.length)
      startTransition(() => setDrawnCount((count) => count + SAMPLES_AT_A_TIME));
  }, [drawnCount, samples.length]);

  const handleHeight = useCallback(
    (key: string, height: number): void => {
      heights[key] = height;
      if (samples.every((sample) => sample.key in heights)) onMeasured({ ...heights });
    },
    [heights, samples, onMeasured],
  );

  return (
    <View aria-hidden className="pointer-events-none absolute inset-0 opacity-0" testID="measurement-layer">
      <ScrollView showsVerticalScrollIndicator={false}>
        {samples.slice(0, drawnCount).map(({ key, content }) => (
          <Measured key={key} name={key} onHeight={handleHeight}>
            {content}
          </Measured>
        ))}
      </ScrollView>
    </View>
  );
}

type MeasuredProps = { name: string; onHeight(name: string, height: number): void; children: ReactNode };

const Measured = memo(function Measured({ name, onHeight, children }: MeasuredProps) {
  return (
    <View
      // In a browser, all that a covered screen holds measures nothing.
      onLayout={({ nativeEvent: { layout } }) => layout.width > 0 && onHeight(name, layout.height)}
      testID={`measure-${name}`}
    >
      {children}
    </View>
  );
});
