import type {
  CONTAINS_ATTRIBUTES,
  NUTRITION_UNITS,
  NUTRITION_UNITS_100G,
  SUITABILITY_ATTRIBUTES,
} from "@/constants";

type NutritionValues = Partial<
  Record<keyof typeof NUTRITION_UNITS | keyof typeof NUTRITION_UNITS_100G, number>
>;

type NutritionRecord = {
  showNutrition: boolean;
  showAllergens?: boolean;
  nutrition: NutritionValues;
  /** Allergens: 0 none, 1 contained, anything between perhaps traces. */
  contains?: Partial<Record<(typeof CONTAINS_ATTRIBUTES)[number], number>> | null;
  /** 0 is not suitable. */
  suitability?: Partial<Record<(typeof SUITABILITY_ATTRIBUTES)[number], number>> | null;
  disclaimer?: string;
};

/** By PLU, or by several PLUs joined with ":" for a product with its picks. */
export type NutritionTable = Readonly<Record<string, NutritionRecord>>;

/** What the table knows about a product or a pick. */
export type NutritionEntry = NutritionRecord & {
  /** The PLUs that it covers. */
  plus: readonly string[];
  nutrition: {
    /** It covers a product together with its picks. */
    isMainProductPluWithChoices: boolean;
    /** It covers this product alone. */
    getIsMainProductPluWithoutChoices(plu: string): boolean;
  };
};

/** Finds what a nutrition table says about a product with its picks. Build it once for each table. */
export class NutritionFinder {
  /** The table's rows in order, by the first PLU of their key. */
  private readonly rows = new Map<string, NutritionRow[]>();

  constructor(table: NutritionTable) {
    Object.entries(table).forEach(([key, record], position) => {
      const plus = key.split(":");
      if (new Set(plus).size < plus.length) return;
      const [first = ""] = plus;
      const row = { position, key, plus, record };
      const sameFirst = this.rows.get(first);
      if (sameFirst) sameFirst.push(row);
      else this.rows.set(first, [row]);
    });
  }

  /**
   * Each PLU counts for one row, and rows take theirs in the table's order. The table is gone through until nothing
   * more is found, so that a PLU listed twice is found twice.
   */
  find(plus: readonly string[]): NutritionEntry[] {
    const candidates = [...new Set(plus)]
      .flatMap((plu) => this.rows.get(plu) ?? [])
      .sort((one, other) => one.position - other.position);

    const open = [...plus];
    const found: NutritionEntry[] = [];
    let foundBefore: number;
    do {
      foundBefore = found.length;
      for (const row of candidates) {
        if (!row.plus.every((plu) => open.includes(plu))) continue;
        for (const plu of row.plus) open.splice(open.indexOf(plu), 1);
        if (row.record.showNutrition) found.push(toEntry(row));
      }
    } while (found.length > foundBefore);
    return found;
  }
}

type NutritionRow = { position: number; key: string; plus: string[]; record: NutritionRecord };

function toEntry({ key, plus, record }: NutritionRow): NutritionEntry {
  return {
    ...record,
    plus,
    nutrition: {
      ...record.nutrition,
      isMainProductPluWithChoices: plus.length > 1,
      getIsMainProductPluWithoutChoices: (plu) => plu === key,
    },
  };
}
