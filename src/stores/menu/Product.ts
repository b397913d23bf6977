import { type IObservableValue, observable } from "mobx";
import {
  BYO_EXTRA_INGREDIENTS_CANONICAL_NAMES,
  CANONICAL_CHOICE_NAMES,
  DIETARY_PREFERENCES_OPTIONS,
  type DietaryType,
  PRODUCT_ID_TO_PLU_REG_EX,
  PRODUCT_MODIFIERS,
} from "@/constants";
import { kilojoulesFormatter } from "@/formatters";
import type { ResultOf } from "@/services/api/graphql";
import { Choice, type ChoiceRecord } from "./Choice";
import type { Menu, ProductCategory } from "./Menu";
import type { PRODUCT_FIELDS } from "./menuQueries";
import type { Option } from "./Option";
import { Prices } from "./Prices";
import { DIETARY_FIELDS, dietaryTypes, type ProductSuitability } from "./suitability";

type AnsweredProduct = ResultOf<typeof PRODUCT_FIELDS>;

/** A product as the server sends it. */
export type ProductRecord = Pick<AnsweredProduct, "id" | "longName" | "prices"> &
  Partial<Omit<AnsweredProduct, "choices" | "suitability">> & {
    choices?: readonly ChoiceRecord[];
    suitability?: ProductSuitability | null;
  };

const DIETARY_CODES: Record<DietaryType, string> = {
  Vegetarian: DIETARY_PREFERENCES_OPTIONS.VEGETARIAN.code,
  Vegan: DIETARY_PREFERENCES_OPTIONS.VEGAN.code,
  "No Dairy": DIETARY_PREFERENCES_OPTIONS.NO_DAIRY.code,
  "No Gluten": DIETARY_PREFERENCES_OPTIONS.NO_GLUTEN.code,
};

const VEGETARIAN_OPTION_CODE = "VGO";

/**
 * One orderable item of a menu, or its meal: the same with a drink and a side.
 * It stays the same object while its menu holds it, also when the server sends it anew.
 */
export class Product {
  private readonly record: IObservableValue<ProductRecord>;
  private createdChoices?: { from: ProductRecord; choices: readonly Choice[] };

  constructor(
    record: ProductRecord,
    private readonly menu?: Menu,
  ) {
    this.record = observable.box(record, { deep: false });
  }

  /** Takes what the server sent anew. */
  update(record: ProductRecord): void {
    this.record.set(record);
  }

  /** The menu's id, "-" and the PLU. */
  get id(): string {
    return this.record.get().id;
  }

  /** Set for a build-your-own product. */
  get byoType(): string | null {
    return this.record.get().byoType ?? null;
  }

  get name(): string {
    return this.record.get().name ?? "";
  }

  get longName(): string {
    return this.record.get().longName;
  }

  get shortName(): string {
    return this.record.get().shortName ?? "";
  }

  /** Products that share it are sizes of one product, its meal included. */
  get groupName(): string | null {
    return this.record.get().groupName ?? null;
  }

  get description(): string {
    return this.record.get().description ?? "";
  }

  /** Its own picture; `resolvedImage` finds one for a meal that has none. */
  get image(): string {
    return this.record.get().image ?? "";
  }

  /** "ITEM", "MEAL", or another kind. */
  get modifier(): string {
    return this.record.get().modifier ?? "";
  }

  /** Loyalty points earned by one. */
  get points(): number {
    return this.record.get().points ?? 0;
  }

  get prices(): Prices {
    return new Prices(this.record.get().prices);
  }

  /** As the menu states it. Show `kilojoulesValue`, which one flag can hide. */
  get kilojoules(): number | null {
    return this.record.get().kilojoules ?? null;
  }

  get choices(): readonly Choice[] {
    const record = this.record.get();
    if (this.createdChoices?.from !== record) {
      const choices = (record.choices ?? []).map((choice) => new Choice(choice, this.menu));
      this.createdChoices = { from: record, choices };
    }
    return this.createdChoices.choices;
  }

  getOptionById(id: string): Option | undefined {
    return this.choices.flatMap((choice) => choice.optionById(id) ?? [])[0];
  }

  /** The ids of all sizes, this one included. */
  get otherSizeIds(): readonly string[] {
    const record = this.record.get();
    return this.menu?.getSizeIds(record) ?? record.otherSizes ?? [];
  }

  /** All sizes, this one included; undefined for one that isn't loaded. */
  get otherSizes(): readonly (Product | undefined)[] {
    return this.otherSizeIds.map((id) => this.menu?.getProductById(id));
  }

  /** All its choices are loaded. */
  get isDetailedProduct(): boolean {
    return this.record.get().isDetailedProduct ?? false;
  }

  /** Number of people. */
  get serves(): number | null {
    return this.record.get().serves ?? null;
  }

  get size(): string | null {
    return this.record.get().size ?? null;
  }

  get suitability(): ProductSuitability {
    return this.record.get().suitability ?? {};
  }

  get disclaimer(): string | null {
    return this.record.get().disclaimer ?? null;
  }

  /** False when sold out. */
  get isAvailable(): boolean {
    return this.record.get().isAvailable ?? true;
  }

  get isEligibleForDeliveryDiscount(): boolean {
    return this.record.get().isEligibleForDeliveryDiscount ?? false;
  }

  /** The basting is hidden while a protein that needs none is picked. */
  get hidesBastingIfProteinSelected(): boolean {
    return this.record.get().hidesBastingIfProteinSelected ?? false;
  }

  get minQty(): number {
    return this.record.get().minQty ?? 1;
  }

  get qtyIncrement(): number {
    return this.record.get().qtyIncrement ?? 1;
  }

  get plu(): string | undefined {
    return pluOf(this.id);
  }

  get isMealProduct(): boolean {
    return isMealModifier(this.modifier);
  }

  get isItemProduct(): boolean {
    return isItemModifier(this.modifier);
  }

  /** For a meal: the item that it is made of. */
  get itemProduct(): Product | undefined {
    return this.isMealProduct ? this.loadedSizes.find((size) => size.isItemProduct) : undefined;
  }

  /** For an item: its meal. */
  get mealProduct(): Product | undefined {
    return this.isItemProduct ? this.loadedSizes.find((size) => size.isMealProduct) : undefined;
  }

  get hasMealUpgrade(): boolean {
    return !!this.mealProduct;
  }

  get isMealUpgrade(): boolean {
    return !!this.itemProduct;
  }

  get isByoProduct(): boolean {
    return !!this.byoType;
  }

  get ingredientChoices(): Choice[] {
    return this.choicesNamed(CANONICAL_CHOICE_NAMES.ADD, CANONICAL_CHOICE_NAMES.REMOVE);
  }

  get extraChoice(): Choice | undefined {
    return this.choicesNamed(CANONICAL_CHOICE_NAMES.ADD)[0];
  }

  get removeChoice(): Choice | undefined {
    return this.choicesNamed(CANONICAL_CHOICE_NAMES.REMOVE)[0];
  }

  get mealChoices(): Choice[] {
    return this.choicesNamed(CANONICAL_CHOICE_NAMES.DRINK, CANONICAL_CHOICE_NAMES.SIDE);
  }

  /** The choice that does the same as one with this title in another product. */
  correspondingChoice(choiceName: string): Choice | undefined {
    return this.choicesNamed(Choice.getCanonicalName(choiceName))[0];
  }

  /**
   * What the product sheet asks first. Ingredients, and the side and drink of a meal upgrade, have sections of
   * their own there, and a protein that needs no basting hides the basting.
   */
  get initialChoices(): Choice[] {
    const elsewhere = [
      ...this.ingredientChoices,
      ...(this.hasMealUpgrade || this.isMealUpgrade ? this.mealChoices : []),
    ];
    const hidesBasting = !!this.menu?.root?.ProductDetailsState.isProteinThatHidesBastingSelected;
    return this.choices.filter(
      (choice) => !elsewhere.includes(choice) && !(hidesBasting && choice.isBasting),
    );
  }

  /** The steps of a build-your-own product: a choice each, and last all extra ingredients together. */
  get byoChoices(): (Choice | Choice[])[] {
    const extras = this.choicesNamed(...BYO_EXTRA_INGREDIENTS_CANONICAL_NAMES);
    return [...this.initialChoices.filter((choice) => !extras.includes(choice)), extras];
  }

  /** The sizes to choose from: none for a product with one size, undefined until all are loaded. */
  get sizes(): Product[] | undefined {
    const loaded = this.loadedSizes;
    if (!this.isDetailedProduct || loaded.length < this.otherSizeIds.length) return undefined;
    const sizes = loaded.filter((size) => !size.isMealProduct);
    return sizes.length === 1 ? [] : sizes;
  }

  /** Undefined until all sizes are loaded. */
  get hasOtherSizes(): boolean | undefined {
    return this.sizes && this.sizes.length > 0;
  }

  get isAnySizeAvailable(): boolean {
    return this.isAvailable || this.loadedSizes.some((size) => !size.isMealProduct && size.isAvailable);
  }

  /** The menu shows the price as "From". */
  get hasVariablePrice(): boolean {
    if (!this.isDetailedProduct) return false;
    return !!this.hasOtherSizes || this.choicesNamed(CANONICAL_CHOICE_NAMES.PROTEIN).length > 0;
  }

  get hasOtherSizeEligibleForDeliveryDiscount(): boolean {
    return this.loadedSizes.some((size) => size.isEligibleForDeliveryDiscount);
  }

  /** What the meal costs more than the item, with these options of it; undefined for a product without a meal. */
  mealUpgradePrices(optionIds: readonly string[] = []): Prices | undefined {
    const item = this.isMealProduct ? this.itemProduct : this;
    const meal = this.asMeal;
    if (!item || !meal) return undefined;
    return optionsOf(meal)
      .filter((option) => optionIds.includes(option.id))
      .reduce((total, option) => total.plus(option.prices), meal.prices.minus(item.prices));
  }

  /** The energy of the item being customised once its meal options are replaced by these. */
  mealUpgradeKilojoules(optionIds: readonly string[] = []): string | undefined {
    const details = this.menu?.root?.ProductDetailsState;
    if (!details || !this.menu?.showsKilojoules) return undefined;
    const options = this.asMeal ? optionsOf(this.asMeal) : [];
    const sumOf = (ids: readonly string[]) =>
      options
        .filter((option) => ids.includes(option.id))
        .reduce((total, option) => total + (option.kilojoulesValue ?? 0), 0);

    const currentMealOptions = details.product?.isMealProduct
      ? Object.values(details.orderItem?.groupedMealOptions ?? {}).flat()
      : [];
    return kilojoulesFormatter(
      (details.kilojoulesValue ?? 0) -
        sumOf(currentMealOptions.map((option) => option.id)) +
        sumOf(optionIds),
    );
  }

  /** One option for each meal choice. */
  mealChoicesSatisfied(optionIds: readonly string[]): boolean {
    return this.isDetailedProduct && this.mealChoices.length === optionIds.length;
  }

  /** The ids of the meal choices still open; false until the details are loaded. */
  missingRequiredMealChoices(answeredChoiceIds: readonly string[]): string[] | false {
    if (!this.isDetailedProduct) return false;
    return this.mealChoices.map((choice) => choice.id).filter((id) => !answeredChoiceIds.includes(id));
  }

  get kilojoulesValue(): number | null | undefined {
    return this.menu?.showsKilojoules ? this.kilojoules : undefined;
  }

  get formattedKilojoules(): string | undefined {
    return this.kilojoulesValue ? kilojoulesFormatter(this.kilojoulesValue) : undefined;
  }

  get resolvedImage(): string {
    return this.image || this.itemProduct?.image || "";
  }

  /** Where the shown menu lists the product, in one size for all. It lists no meals. */
  get productCategory(): ProductCategory | undefined {
    const sizeIds = this.isMealProduct ? [] : [this.id, ...this.otherSizeIds];
    return sizeIds.flatMap((id) => this.menu?.root?.MenuStore.getProductCategory(id) ?? [])[0];
  }

  /** Its category is sold to orders like the guest's, if not at any hour. */
  get isSold(): boolean {
    const category = this.menu?.findCategory(this);
    return !category || (this.menu?.root?.MenuStore.isSold(category) ?? true);
  }

  /** When it can be ordered, by its own menu; always, if absent. */
  get daypart(): ProductCategory["daypart"] {
    return this.menu?.findCategory(this)?.daypart;
  }

  /** The dietary types that the guest has switched on. */
  get dietaryPreferencesList(): readonly DietaryType[] {
    return this.menu?.root?.DietaryPreferencesStore.dietaryPreferencesList ?? [];
  }

  /** Those of them for which the product names options that suit. */
  get dietaryPreferencesOptionsList(): readonly DietaryType[] {
    return this.menu?.root?.DietaryPreferencesStore.getDietaryPreferencesOptionsList(this) ?? [];
  }

  /** A short tag for each of these dietary types that the product can suit. */
  formatDietaryPreferencesList(types: readonly DietaryType[]): string[] {
    return types.flatMap((type) => {
      const grades = this.suitability[DIETARY_FIELDS[type]]?.range ?? [];
      if (!grades.some((grade) => grade > 0)) return [];
      return type === "Vegetarian" && grades.length > 1 ? VEGETARIAN_OPTION_CODE : DIETARY_CODES[type];
    });
  }

  get formattedDietaryPreferencesList(): string[] {
    return this.formatDietaryPreferencesList(this.dietaryPreferencesList);
  }

  get formattedSuitability(): string[] {
    return this.formatDietaryPreferencesList(dietaryTypes);
  }

  private get loadedSizes(): Product[] {
    return this.otherSizes.filter((size) => size !== undefined);
  }

  private get asMeal(): Product | undefined {
    return this.isMealProduct ? this : this.mealProduct;
  }

  private choicesNamed(...canonicalNames: readonly string[]): Choice[] {
    return this.choices.filter((choice) => canonicalNames.includes(choice.canonicalName));
  }
}

export function isMealModifier(modifier: string | null | undefined): boolean {
  return modifier?.toUpperCase() === PRODUCT_MODIFIERS.MEAL;
}

export function isItemModifier(modifier: string | null | undefined): boolean {
  return modifier?.toUpperCase() === PRODUCT_MODIFIERS.ITEM;
}

export function pluOf(productId: string): string | undefined {
  return PRODUCT_ID_TO_PLU_REG_EX.exec(productId)?.[1];
}

function optionsOf(product: Product): Option[] {
  return product.choices.flatMap((choice) => choice.options);
}
