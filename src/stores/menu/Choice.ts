import {
  BYO_STEP_TITLE_MAPPING,
  CANONICAL_BASTING_MAPPING,
  CANONICAL_CHOICE_MAPPING,
  CANONICAL_SIDES,
  DIETARY_STATUS_LOOKUP_INVERSE,
} from "@/constants";
import { kilojoulesFormatter } from "@/formatters";
import type { ResultOf } from "@/services/api/graphql";
import { uniqueById } from "../unique";
import { groupMenuItemsByGroupName } from "./groupMenuItemsByGroupName";
import type { Menu } from "./Menu";
import type { PRODUCT_FIELDS } from "./menuQueries";
import { Option, type OptionRecord, type Tag } from "./Option";
import { DIETARY_FIELDS, type DietaryField, UNSUITABLE } from "./suitability";

type AnsweredChoice = ResultOf<typeof PRODUCT_FIELDS>["choices"][number];

/** A choice as the server sends it. */
export type ChoiceRecord = Pick<AnsweredChoice, "id"> &
  Partial<Omit<AnsweredChoice, "options">> & { options?: readonly OptionRecord[] };

/** One option as a picker shows it. */
export type PickerRow = {
  /** The price to add, or null for a free option. */
  text: string | null;
  label: string;
  /** The option's id. */
  value: string;
  image: string | null;
  /** It can't be picked anew. One that is picked already can be taken back. */
  disabled: boolean;
  /** Why it can't. */
  obstacle: string | null;
  isEligibleForDeliveryDiscount: boolean;
  tags: readonly Tag[];
};

/** One side or drink as the meal picker shows it: all its sizes are one row. */
export type MealPickerRow = PickerRow & {
  price: string | null;
  kilojoules: string | null;
  groupName: string | null;
  /** The rows of all sizes, this one included. */
  otherSizes?: readonly MealPickerRow[];
};

/** The titles of the choices that a protein may make unnecessary. */
export const BASTING_CHOICE_TITLES: readonly string[] = Object.keys(CANONICAL_BASTING_MAPPING);

const canonicalNames = byLowerCaseKey(CANONICAL_CHOICE_MAPPING);
const byoStepTitles = byLowerCaseKey(BYO_STEP_TITLE_MAPPING);

/** One question that a product asks when it is customised, with its options and how many may be picked. */
export class Choice {
  private createdOptions?: readonly Option[];

  constructor(
    private readonly record: ChoiceRecord,
    private readonly menu?: Menu,
  ) {}

  /** What a choice with this title does, whatever the menu calls it; the title itself if that is unknown. */
  static getCanonicalName(title: string): string {
    return canonicalNames.get(title.toLowerCase()) || title;
  }

  get id(): string {
    return this.record.id;
  }

  /** The kind of picker that the menu asks for. */
  get type(): string {
    return this.record.type ?? "";
  }

  /** The menu's title of the choice. Order lines file their picks under it. */
  get name(): string {
    return this.record.name ?? "";
  }

  /** Most units of one option. */
  get maximumOptionQuantity(): number {
    return this.record.maximumOptionQuantity ?? 0;
  }

  /** Most distinct options. */
  get maximumOptionLimit(): number {
    return this.record.maximumOptionLimit ?? 0;
  }

  /** Fewest distinct options. */
  get minimumOptionLimit(): number {
    return this.record.minimumOptionLimit ?? 0;
  }

  /** Each once. */
  get options(): readonly Option[] {
    this.createdOptions ??= uniqueById(this.record.options ?? []).map(
      (option) => new Option(option, this.menu),
    );
    return this.createdOptions;
  }

  /** What is picked when the product is first opened. */
  get defaultSelectedOptions(): readonly Option[] {
    return (this.record.defaultSelectedOptions ?? []).flatMap((id) => this.optionById(id) ?? []);
  }

  get canonicalName(): string {
    return Choice.getCanonicalName(this.name);
  }

  get isSide(): boolean {
    return CANONICAL_SIDES.includes(this.canonicalName) || this.canonicalName.toLowerCase().includes("side");
  }

  get isBasting(): boolean {
    return BASTING_CHOICE_TITLES.includes(this.name);
  }

  /** The heading of this choice as a build-your-own step. */
  get byoStepTitle(): string {
    return byoStepTitles.get(this.name.toLowerCase()) ?? this.name;
  }

  /** A basting is required though the menu sets no minimum, until a protein that needs none is picked. */
  get required(): boolean {
    if (this.minimumOptionLimit > 0) return true;
    const details = this.menu?.root?.ProductDetailsState;
    return this.isBasting && !!details && !details.isProteinThatHidesBastingSelected;
  }

  optionById(id: string): Option | undefined {
    return this.options.find((option) => option.id === id);
  }

  /** The counterpart of an option of another product: the same PLU, else the same name. Options may lack a PLU, or share one. */
  correspondingOption({ plu, name }: Pick<Option, "plu" | "name">): Option | undefined {
    const ofPlu = this.options.filter((option) => plu && option.plu === plu);
    const candidates = ofPlu.length > 0 ? ofPlu : this.options;
    return candidates.find((option) => option.name === name) ?? ofPlu[0];
  }

  doesNotMeetDietaryPreferences(option: Option): boolean {
    return !!this.findUnmetPreference(option);
  }

  /** The option itself if it suits the guest's diet, else the first that does and can be had. */
  findSuitable(wanted: Option): Option | undefined {
    return [wanted, ...this.options.filter(({ isAvailable }) => isAvailable)].find(
      (option) => !this.doesNotMeetDietaryPreferences(option),
    );
  }

  get optionsForPicker(): PickerRow[] {
    return this.options.map((option) => this.pickerRow(option));
  }

  get optionsForMealPicker(): MealPickerRow[] {
    const rows = this.options.map((option) => this.mealPickerRow(option));
    return groupMenuItemsByGroupName({ items: rows, uniqueItemsOnly: true }).map((row) =>
      row.otherSizes?.some((size) => !size.disabled) ? { ...row, disabled: false, obstacle: null } : row,
    );
  }

  /** The guest may clear the dietary filter to get these options back. */
  get hasDisabledOptions(): boolean {
    return this.options.some((option) => option.isAvailable && this.doesNotMeetDietaryPreferences(option));
  }

  /** From the id of each option that is one of several sizes to the group name that the meal picker selects. */
  get otherSizesIdsToGroupNames(): Record<string, string> {
    return Object.fromEntries(
      this.options.flatMap(({ id, groupName }) => (groupName ? [[id, groupName] as const] : [])),
    );
  }

  /** Turns an order line's option ids into the values that the meal picker selects. */
  getOptionIdsToGroupNames(ids: readonly string[]): string[] {
    const groupNames = this.otherSizesIdsToGroupNames;
    return ids.map((id) => groupNames[id] ?? id);
  }

  private findUnmetPreference({ suitability }: Option): DietaryField | undefined {
    const preferences = this.menu?.root?.DietaryPreferencesStore;
    if (!preferences) return undefined;
    return Object.values(DIETARY_FIELDS).find((field) => {
      const range = suitability[field]?.range ?? [];
      const leastGrade = Number(DIETARY_STATUS_LOOKUP_INVERSE[preferences[field]]);
      return range.length > 0 && range.every((grade) => grade < leastGrade);
    });
  }

  private findObstacle(option: Option): string | null {
    if (!option.isAvailable) return "Sold Out";
    const unmet = this.findUnmetPreference(option);
    return unmet ? UNSUITABLE[unmet] : null;
  }

  private pickerRow(option: Option): PickerRow {
    const obstacle = this.findObstacle(option);
    return {
      text: withPlus(priceUnlessFree(option)),
      label: option.name.trim(),
      value: option.id,
      image: option.image,
      disabled: !!obstacle,
      obstacle,
      isEligibleForDeliveryDiscount: option.isEligibleForDeliveryDiscount,
      tags: option.tags,
    };
  }

  private mealPickerRow(option: Option): MealPickerRow {
    const price = priceUnlessFree(option);
    return {
      ...this.pickerRow(option),
      text: option.groupName ? null : withPlus(price),
      label: (option.groupName && option.size) || option.name,
      price,
      kilojoules: kilojoulesFormatter(option.kilojoulesValue) ?? null,
      groupName: option.groupName,
    };
  }
}

function priceUnlessFree({ prices }: Option): string | null {
  return prices.cents === 0 ? null : prices.formattedPrice;
}

function withPlus(price: string | null): string | null {
  return price && `+ ${price}`;
}

function byLowerCaseKey<Value>(table: Readonly<Record<string, Value>>): Map<string, Value> {
  return new Map(Object.entries(table).map(([key, value]) => [key.toLowerCase(), value]));
}
