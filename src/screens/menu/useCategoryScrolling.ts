import { type Ref, useCallback, useEffect, useImperativeHandle, useRef } from "react";
import { type NativeScrollEvent, Platform, type SectionList } from "react-native";
import { useOnlyInFront } from "@/components/ui/useOnlyInFront";
import { useEffectEvent } from "@/hooks/useEffectEvent";
import type { NamedCategory } from "./categoryNavigationReducer";
import type { MenuRow, MenuSection } from "./createMenuSections";

/** From here on the last category counts, whose heading may never reach the top. */
const NEAR_BOTTOM = 10;
/** A list comes to rest on the screen's own pixels. */
const ROUNDING = 2;

type ScrollOptions = { /** Without animation. */ jump: boolean };

export type CategoryListHandle = {
  scrollToTop(options?: ScrollOptions): void;
  /** To the top, when the list has no such category. */
  scrollToCategory(category: NamedCategory, options?: ScrollOptions): void;
};

type Request = ScrollOptions & { name?: string };

type CategoryScrolling = {
  ref?: Ref<CategoryListHandle>;
  sections: readonly MenuSection[];
  sectionOffsets: readonly number[];
  /** Until then a request waits. */
  isReady: boolean;
  onTopVisibleChanged(change: { visibleCategory: NamedCategory }): void;
};

/** Moves the list to a category on request, and tells which one stands at its top. */
export function useCategoryScrolling({ ref, ...props }: CategoryScrolling) {
  const sectionList = useRef<SectionList<MenuRow, MenuSection>>(null);
  const latest = useRef(props);
  const memory = useRef<{
    offset: number;
    /** The offset at which the list ends. */
    end: number;
    waiting?: Request;
    /** The section that the last request went to, until the guest moves on from there. */
    destination?: { index: number; hasArrived: boolean };
    reportedName?: string;
  }>({ offset: 0, end: Number.POSITIVE_INFINITY }).current;

  const reportTopCategory = useCallback(() => {
    const { sections, sectionOffsets, onTopVisibleChanged } = latest.current;
    const { offset, end, destination } = memory;
    const isAtBottom = offset > 0 && end - offset <= NEAR_BOTTOM;
    let index = isAtBottom
      ? sections.length - 1
      : sectionOffsets.findLastIndex((start) => start <= offset + ROUNDING);

    if (destination) {
      // A short category near the end is reached once the list can go no further.
      const isThere = Math.abs(Math.min(sectionOffsets[destination.index] ?? 0, end) - offset) <= ROUNDING;
      if (isThere) index = destination.index;
      memory.destination =
        !isThere && destination.hasArrived ? undefined : { ...destination, hasArrived: isThere };
    }

    const visibleCategory = sections[Math.max(index, 0)]?.category;
    if (!visibleCategory || visibleCategory.name === memory.reportedName) return;
    memory.reportedName = visibleCategory.name;
    onTopVisibleChanged({ visibleCategory });
  }, [memory]);

  function scroll(request: Request): void {
    const { sections, sectionOffsets, isReady } = latest.current;
    memory.waiting = isReady ? undefined : request;
    if (!isReady) return;
    const index = sections.findIndex(({ category }) => category.name === request.name);
    const y = sectionOffsets[index] ?? 0;
    memory.destination = index < 0 ? undefined : { index, hasArrived: false };
    memory.reportedName = undefined;
    sectionList.current?.getScrollResponder()?.scrollTo({ y, animated: !request.jump });
    // A list that is there already sends no event.
    if (Math.abs(Math.min(y, memory.end) - memory.offset) <= ROUNDING) reportTopCategory();
  }

  useImperativeHandle(ref, () => ({
    scrollToTop: (options = { jump: false }) => scroll(options),
    scrollToCategory: ({ name }, options = { jump: false }) => scroll({ name, ...options }),
  }));

  const { isReady, sectionOffsets } = props;
  const catchUp = useEffectEvent(() => {
    latest.current = props;
    if (!isReady) return;
    if (memory.waiting) scroll(memory.waiting);
    else reportTopCategory();
  });
  useEffect(() => catchUp(), [isReady, sectionOffsets]);

  const onScroll = useCallback(
    ({ nativeEvent }: { nativeEvent: NativeScrollEvent }) => {
      // A browser tells of a list that is being covered as of one without height.
      if (nativeEvent.layoutMeasurement.height === 0) return;
      memory.offset = nativeEvent.contentOffset.y;
      memory.end = nativeEvent.contentSize.height - nativeEvent.layoutMeasurement.height;
      reportTopCategory();
    },
    [memory, reportTopCategory],
  );

  // In a browser the list forgets where it stands while another screen covers it, and is blank until it scrolls.
  const isInFront = useOnlyInFront(Platform.OS === "web");
  useEffect(() => {
    if (!isInFront) return;
    const list: unknown = sectionList.current?.getScrollResponder()?.getScrollableNode();
    const frame = requestAnimationFrame(() => {
      if (list instanceof HTMLElement) list.dispatchEvent(new Event("scroll"));
    });
    return () => cancelAnimationFrame(frame);
  }, [isInFront]);

  return { sectionList, onScroll };
}
