import { action, computed, makeObservable, observable, observableRef } from "mobx";
import { getEnv } from "mobx-state-tree";
import { ORDER_TYPES, type OrderType } from "@/constants";
import type { ResultOf } from "@/services/api/graphql";
import { isRecent } from "@/time/dateTime";
import type { Daypart } from "@/time/daypart";
import type { StoreEnvironment } from "../environment";
import type { RootStore } from "../RootStore";
import { firstOfEachKey } from "../unique";
import { groupMenuItemsByGroupName } from "./groupMenuItemsByGroupName";
import type { GET_MENU } from "./menuQueries";
import { getProduct } from "./menuRequests";
import { type NutritionEntry, NutritionFinder, type NutritionTable } from "./nutrition";
import type { Option } from "./Option";
import { isMealModifier, Product, type ProductRecord, pluOf } from "./Product";

type AnsweredMenu = NonNullable<ResultOf<typeof GET_MENU>["menu"]>;
type AnsweredCategory = NonNullable<AnsweredMenu["categories"]>[number];

type CategoryRecord = Pick<AnsweredCategory, "handle"> &
  Partial<Omit<AnsweredCategory, "products">> & { products?: readonly ProductRecord[] | null };

/** A menu as the server sends it. */
export type MenuRecord = Partial<Omit<AnsweredMenu, "id" | "categories" | "nutrition">> & {
  id: string;
  categories: readonly CategoryRecord[];
  nutrition?: NutritionTable | null;
  /** Products that were loaded by themselves and that no category lists. */
  unlistedProducts?: readonly ProductRecord[];
};

/** A menu as the device keeps it: the answer, and when it came. */
export type MenuSnapshot = MenuRecord & { lastUpdated?: number };

export type ProductCategory = {
  readonly name: string;
  readonly handle: string;
  readonly description: string;
  /** When the category can be ordered; always, if absent. */
  readonly daypart?: Daypart;
  /** One for all sizes of a product, and no meals: they are reached from their item. */
  readonly products: readonly Product[];
};

/** The product that the menu screen advertises. */
export type MenuPromotion = NonNullable<AnsweredMenu["menuPromotion"]>;

export type UpsellModal = Omit<NonNullable<AnsweredMenu["upsellModal"]>, "recommendedProducts"> & {
  readonly recommendedProducts: readonly Product[];
};

type PrivateMember =
  | "record"
  | "setRecord"
  | "productRecords"
  | "productIdsByPlu"
  | "productIdsByName"
  | "productIdsByOption"
  | "categoriesByProduct"
  | "sizeIdsByGroupName"
  | "otherSizeIds"
  | "nutritionFinder";

/** Worked out when first asked for, and kept until the menu changes, whoever asks. */
const oncePerAnswer = computed({ keepAlive: true });

const FRESH_FOR_MS = 15 * 60 * 1000;

/** One restaurant's menu for one order type: the server's answer as it came, and what the app asks of it. */
export class Menu {
  /** When it last came from the server or changed with a daypart, in milliseconds. */
  lastUpdated: number;
  /** When the server was asked that last sent it, or said that it hasn't changed. */
  lastLoaded: number;

  private record: MenuRecord;
  /** The products that were asked for so far. */
  private readonly createdProducts = new Map<string, Product>();
  /** Hidden from whoever compares or prints a product: it leads to the whole state of the app. */
  readonly #root: RootStore | undefined;

  constructor({ lastUpdated = Date.now(), ...record }: MenuSnapshot, root?: RootStore) {
    this.#root = root;
    this.lastUpdated = lastUpdated;
    this.lastLoaded = lastUpdated;
    this.record = record;
    makeObservable<this, PrivateMember>(this, {
      record: observableRef,
      lastUpdated: observable,
      update: action,
      renew: action,
      setRecord: action,
      categories: oncePerAnswer,
      upsellModal: oncePerAnswer,
      productRecords: oncePerAnswer,
      productIdsByPlu: oncePerAnswer,
      productIdsByName: oncePerAnswer,
      productIdsByOption: oncePerAnswer,
      categoriesByProduct: oncePerAnswer,
      sizeIdsByGroupName: oncePerAnswer,
      otherSizeIds: oncePerAnswer,
      nutritionFinder: oncePerAnswer,
    });
  }

  get root(): RootStore | undefined {
    return this.#root;
  }

  /** Order type, "-" and restaurant id. */
  get id(): string {
    return this.record.id;
  }

  get orderType(): OrderType | undefined {
    const [orderType] = this.id.split("-");
    return Object.values(ORDER_TYPES).find((known) => known === orderType);
  }

  get restaurantId(): string {
    const [first = "", second = first] = this.id.split("-");
    return second;
  }

  /** Changes with every update. */
  get version(): string {
    return `${this.id}:${new Date(this.lastUpdated).toISOString()}`;
  }

  get etag(): string | undefined {
    return this.record.etag ?? undefined;
  }

  get menuPromotion(): MenuPromotion | null {
    return this.record.menuPromotion ?? null;
  }

  get nutrition(): NutritionTable | undefined {
    return this.record.nutrition ?? undefined;
  }

  get showStockShortageAlert(): boolean {
    return this.record.showStockShortageAlert ?? false;
  }

  get minimumCateringOrderSpend(): number {
    return this.record.minimumCateringOrderSpend ?? 0;
  }

  get surpriseAndDelight(): AnsweredMenu["surpriseAndDelight"] {
    return this.record.surpriseAndDelight ?? null;
  }

  /** Energy is shown anywhere. */
  get showsKilojoules(): boolean {
    return !!this.root?.FeatureFlagStore.getRawFlag("nutritional-data");
  }

  get categories(): readonly ProductCategory[] {
    return this.record.categories.map(({ name, handle, description, daypart, products }) => {
      const items = (products ?? []).filter(({ modifier }) => !isMealModifier(modifier));
      const listed = groupMenuItemsByGroupName({ items, uniqueItemsOnly: true });
      return {
        name: name ?? "",
        handle,
        description: description ?? "",
        daypart: daypart ?? undefined,
        products: this.getProductsById(listed.map(({ id }) => id)),
      };
    });
  }

  /** Every product of the menu, meals included. */
  get products(): readonly Product[] {
    return this.getProductsById([...this.productRecords.keys()]);
  }

  get recommendedProducts(): readonly Product[] {
    return this.getProductsById(this.record.recommendedProducts ?? []);
  }

  get featuredProducts(): readonly Product[] {
    return this.getProductsById(this.record.featuredProducts ?? []);
  }

  /** What the sheet before the checkout offers. */
  get upsellModal(): UpsellModal | undefined {
    const { upsellModal } = this.record;
    if (!upsellModal) return undefined;
    return { ...upsellModal, recommendedProducts: this.getProductsById(upsellModal.recommendedProducts) };
  }

  /** The same object for as long as the menu holds the product. */
  getProductById(id: string): Product | undefined {
    const record = this.productRecords.get(id);
    if (!record) return undefined;
    let product = this.createdProducts.get(id);
    if (!product) {
      product = new Product(record, this);
      this.createdProducts.set(id, product);
    }
    return product;
  }

  getProductByPlu(plu: string): Product | undefined {
    const id = this.productIdsByPlu.get(plu);
    return id === undefined ? undefined : this.getProductById(id);
  }

  getProductByName(name: string): Product | undefined {
    const id = this.productIdsByName.get(name);
    return id === undefined ? undefined : this.getProductById(id);
  }

  getOptionById(id: string): Option | undefined {
    const productId = this.productIdsByOption.get(id);
    return productId === undefined ? undefined : this.getProductById(productId)?.getOptionById(id);
  }

  getProductCategory(productId: string): ProductCategory | undefined {
    return this.categoriesByProduct.get(productId)?.[0];
  }

  /**
   * A menu lists one size of a product, and its meal not at all: this finds the category of any of them. Where several
   * list it, one that is open counts.
   */
  findCategory({ id, otherSizeIds }: Product): ProductCategory | undefined {
    const listing = [id, ...otherSizeIds].flatMap((sizeId) => this.categoriesByProduct.get(sizeId) ?? []);
    const isOpen = (category: ProductCategory) => this.root?.MenuStore.isOpen(category) ?? true;
    return (listing.length > 1 && listing.find(isOpen)) || listing[0];
  }

  productLoaded(id: string): boolean {
    return this.productRecords.has(id);
  }

  /** The menu holds the product or names it as another size. */
  hasProduct(id: string): boolean {
    return this.productRecords.has(id) || this.otherSizeIds.has(id);
  }

  /** The ids of all sizes of a product, its meal and itself included. */
  getSizeIds({ groupName, otherSizes = [] }: ProductRecord): readonly string[] {
    return (groupName && this.sizeIdsByGroupName.get(groupName)) || otherSizes;
  }

  /** What is known about a product's PLU together with the PLUs picked for it. */
  getProductNutrition(plus: readonly string[]): NutritionEntry[] {
    return this.nutritionFinder?.find(plus) ?? [];
  }

  /** Old enough to be asked for again. */
  isStale(): boolean {
    return !isRecent(this.lastLoaded, FRESH_FOR_MS);
  }

  /** Puts a newer answer in place of this one. */
  update(record: MenuRecord): void {
    this.setRecord(record);
    this.renew();
  }

  /** The server had nothing newer when it was asked. */
  confirm(askedAt: number): void {
    this.lastLoaded = askedAt;
  }

  /** Gives the menu a new `version`. */
  renew(): void {
    this.lastUpdated = Math.max(Date.now(), this.lastUpdated + 1);
  }

  /** Loads a product with all its choices. Rejects when the server doesn't answer with it. */
  async loadProduct(productId: string): Promise<void> {
    if (!this.root) throw new Error("Only a menu of the menu store can load products");
    const client = await getEnv<StoreEnvironment>(this.root).getApiClient();
    const { orderType, restaurantId } = this;
    const answer = await getProduct({ client, restaurantId, productId, orderType });
    if ("error" in answer) throw answer.error;
    const product = { ...answer.data, id: productId };
    if (!isProductRecord(product)) throw new Error(`The server answered without the product ${productId}`);
    this.setRecord(withProduct(this.record, product));
  }

  /** Loads all of them at once. Rejects at the first failure; the others are stored all the same. */
  async loadProducts(productIds: readonly string[]): Promise<void> {
    await Promise.all(productIds.map((id) => this.loadProduct(id)));
  }

  /** To be kept on the device and restored as it is. */
  get snapshot(): MenuSnapshot {
    return { ...this.record, lastUpdated: this.lastUpdated };
  }

  private setRecord(record: MenuRecord): void {
    this.record = record;
    for (const [id, product] of this.createdProducts) {
      const productRecord = this.productRecords.get(id);
      if (productRecord) product.update(productRecord);
      else this.createdProducts.delete(id);
    }
  }

  private getProductsById(ids: readonly string[]): Product[] {
    return [...new Set(ids)].flatMap((id) => this.getProductById(id) ?? []);
  }

  private get productRecords(): ReadonlyMap<string, ProductRecord> {
    const { categories, unlistedProducts = [] } = this.record;
    const products = [...categories.flatMap((category) => category.products ?? []), ...unlistedProducts];
    return firstOfEachKey(products.map((product) => [product.id, product]));
  }

  private get productIdsByPlu(): ReadonlyMap<string | undefined, string> {
    return firstOfEachKey([...this.productRecords.keys()].map((id) => [pluOf(id), id]));
  }

  private get productIdsByName(): ReadonlyMap<string | null | undefined, string> {
    return firstOfEachKey([...this.productRecords.values()].map(({ id, name }) => [name, id]));
  }

  private get productIdsByOption(): ReadonlyMap<string, string> {
    const productIds = new Map<string, string>();
    for (const { id, choices = [] } of this.productRecords.values()) {
      for (const { options = [] } of choices) {
        for (const option of options) productIds.set(option.id, id);
      }
    }
    return productIds;
  }

  private get categoriesByProduct(): ReadonlyMap<string, readonly ProductCategory[]> {
    const categories = new Map<string, ProductCategory[]>();
    for (const category of this.categories) {
      for (const { id } of category.products) categories.set(id, [...(categories.get(id) ?? []), category]);
    }
    return categories;
  }

  private get sizeIdsByGroupName(): ReadonlyMap<string, readonly string[]> {
    const items = [...this.productRecords.values()].map(({ id, groupName }) => ({ id, groupName }));
    const sizes = groupMenuItemsByGroupName({ items, otherSizesAsIds: true });
    return new Map(
      sizes.flatMap((size) => ("otherSizes" in size ? [[size.groupName ?? "", size.otherSizes]] : [])),
    );
  }

  private get otherSizeIds(): ReadonlySet<string> {
    return new Set([...this.productRecords.values()].flatMap((record) => this.getSizeIds(record)));
  }

  private get nutritionFinder(): NutritionFinder | undefined {
    return this.nutrition && new NutritionFinder(this.nutrition);
  }
}

/** Whether a value from outside can serve as a menu. */
export function isMenuSnapshot(value: unknown): value is MenuSnapshot {
  return (
    isRecord(value) &&
    typeof value.id === "string" &&
    (value.lastUpdated === undefined || Number.isFinite(value.lastUpdated)) &&
    Array.isArray(value.categories) &&
    value.categories.every(isCategoryRecord)
  );
}

function isCategoryRecord(value: unknown): value is CategoryRecord {
  return (
    isRecord(value) &&
    typeof value.handle === "string" &&
    (!value.products || (Array.isArray(value.products) && value.products.every(isProductRecord)))
  );
}

function isProductRecord(value: unknown): value is ProductRecord {
  return isRecord(value) && typeof value.id === "string" && isRecord(value.prices);
}

function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === "object" && value !== null;
}

/** The menu with this product in place of the one it held, or added. */
function withProduct(menu: MenuRecord, product: ProductRecord): MenuRecord {
  let isHeld = false;
  const replace = (held: ProductRecord) => {
    if (held.id !== product.id) return held;
    isHeld = true;
    return product;
  };
  const categories = menu.categories.map((category) => ({
    ...category,
    products: category.products?.map(replace),
  }));
  const unlistedProducts = menu.unlistedProducts?.map(replace) ?? [];
  return {
    ...menu,
    categories,
    unlistedProducts: isHeld ? unlistedProducts : [...unlistedProducts, product],
  };
}
