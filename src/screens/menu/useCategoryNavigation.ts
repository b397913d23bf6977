import { useBottomSheet } from "@gorhom/bottom-sheet";
import { useNavigation } from "@react-navigation/native";
import { useCallback, useEffect, useRef, useState } from "react";
import { useOnlyInFront } from "@/components/ui/useOnlyInFront";
import { useEffectEvent } from "@/hooks/useEffectEvent";
import { useTimeout } from "@/hooks/useTimeout";
import { useRootStore } from "@/stores/RootStoreContext";
import {
  type CategoryNavigation,
  type CategoryNavigationAction,
  categoryNavigationReducer,
  FEATURED_CATEGORY,
  type NamedCategory,
} from "./categoryNavigationReducer";
import type { CategoryListHandle } from "./useCategoryScrolling";

/** A sheet that isn't all the way up holds its list at the top. */
const SHEET_RISE_MS = 400;
const SCROLL_AGAIN_MS = 800;
/** A guest who takes hold of the list on its way keeps it from ever arriving. */
const LONGEST_TRAVEL_MS = 3000;
const INITIAL_POSITIONING_MS = 500;

type Journey = { target: NamedCategory; waitsForSheet: boolean };
type TabEvents = { addListener(event: "tabPress", listener: () => void): () => void };

/** Keeps the lit chip and the list together, whichever of them moves. The caller is an observer inside the sheet. */
export function useCategoryNavigation(categories: readonly NamedCategory[], showFeaturedSection: boolean) {
  const { MenuStore } = useRootStore();
  const navigation = useNavigation();
  const { animatedIndex, expand } = useBottomSheet();
  const list = useRef<CategoryListHandle>(null);
  const first = showFeaturedSection ? FEATURED_CATEGORY : categories[0];
  const [state, setState] = useState<CategoryNavigation>({ selectedCategory: first, fastTraveling: false });
  // `useReducer` would run the caller again even where the state stays as it is.
  const dispatch = useCallback(
    (action: CategoryNavigationAction) => setState((state) => categoryNavigationReducer(state, action)),
    [],
  );
  // The timers go with the journey, so a new one ends those of the last.
  const [journey, setJourney] = useState<Journey>();

  const onTopVisibleChanged = useCallback(
    ({ visibleCategory }: { visibleCategory: NamedCategory }) => {
      dispatch({ type: "scroll", topVisibleCategory: visibleCategory });
    },
    [dispatch],
  );

  function scrollTo(target: NamedCategory): void {
    if (target === FEATURED_CATEGORY) list.current?.scrollToTop();
    else list.current?.scrollToCategory(target);
  }

  const travelTo = useEffectEvent((name: string) => {
    const target = [FEATURED_CATEGORY, ...categories].find((category) => category.name === name);
    if (!target) return;
    const waitsForSheet = Math.round(animatedIndex.get()) < 1;
    dispatch({ type: "fast-travel", target });
    setJourney({ target, waitsForSheet });
    if (waitsForSheet) expand();
    else scrollTo(target);
  });

  function returnToTop(options: { jump: boolean }): void {
    setJourney(undefined);
    dispatch({ type: "reset", topVisibleCategory: first });
    list.current?.scrollToTop(options);
  }

  const underway = state.fastTraveling ? journey : undefined;
  useTimeout(
    () => journey && scrollTo(journey.target),
    journey?.waitsForSheet ? SHEET_RISE_MS : undefined,
    journey,
  );
  useTimeout(() => underway && scrollTo(underway.target), journey && SCROLL_AGAIN_MS, journey);
  useTimeout(
    () => underway && onTopVisibleChanged({ visibleCategory: underway.target }),
    journey && LONGEST_TRAVEL_MS,
    journey,
  );

  // The menu that the device kept is soon followed by the server's, and by the campaigns' categories.
  const isPositioning = useRef(true);
  const hasCategories = categories.length > 0;
  useTimeout(
    () => {
      isPositioning.current = false;
    },
    hasCategories ? INITIAL_POSITIONING_MS : undefined,
  );
  const position = useEffectEvent(() => {
    if (isPositioning.current && !journey && !MenuStore.scrollCategory) returnToTop({ jump: true });
  });
  useEffect(() => {
    if (categories.length > 0) position();
  }, [categories, showFeaturedSection]);

  const { scrollCategory } = MenuStore;
  const canTravel = useOnlyInFront(!!scrollCategory && hasCategories);
  useEffect(() => {
    if (!scrollCategory || !canTravel) return;
    travelTo(scrollCategory);
    MenuStore.setScrollCategory(undefined);
  }, [scrollCategory, canTravel, MenuStore, travelTo]);

  const handleTabPress = useEffectEvent(() => {
    if (navigation.isFocused()) returnToTop({ jump: false });
  });
  useEffect(
    () => navigation.getParent<TabEvents | undefined>()?.addListener("tabPress", () => handleTabPress()),
    [navigation],
  );

  return { list, selectedCategory: state.selectedCategory, travelTo, returnToTop, onTopVisibleChanged };
}
