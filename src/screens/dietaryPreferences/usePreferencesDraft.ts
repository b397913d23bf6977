import { getSnapshot, onSnapshot } from "mobx-state-tree";
import { useEffect, useState } from "react";
import type { DietaryField } from "@/stores/menu/suitability";
import { useRootStore } from "@/stores/RootStoreContext";

export type Preferences = Record<DietaryField, "YES" | "NO">;

/** Ticking one unticks the other. */
const RIVALS: Partial<Record<DietaryField, DietaryField>> = { vegan: "vegetarian", vegetarian: "vegan" };

/** The boxes as the guest has ticked them so far. They start afresh whenever the saved preferences change. */
export function usePreferencesDraft() {
  const { DietaryPreferencesStore } = useRootStore();
  const [draft, setDraft] = useState<Preferences>(() => getSnapshot(DietaryPreferencesStore));
  useEffect(() => onSnapshot(DietaryPreferencesStore, setDraft), [DietaryPreferencesStore]);

  function toggle(field: DietaryField): void {
    setDraft((current) => {
      if (current[field] === "YES") return { ...current, [field]: "NO" };
      const rival = RIVALS[field];
      return { ...current, [field]: "YES", ...(rival && { [rival]: "NO" }) };
    });
  }

  return { draft, toggle };
}
