import type { ResultOf } from "@/services/api/graphql";
import type { Menu } from "./Menu";
import type { PRODUCT_FIELDS } from "./menuQueries";
import { Prices } from "./Prices";
import type { ProductSuitability } from "./suitability";

type AnsweredOption = ResultOf<typeof PRODUCT_FIELDS>["choices"][number]["options"][number];

/** An option as the server sends it. */
export type OptionRecord = Pick<AnsweredOption, "id" | "prices"> &
  Partial<Omit<AnsweredOption, "suitability">> & { suitability?: ProductSuitability | null };

/** A label shown on an option in pickers. */
export type Tag = { label: string };

/** One thing a guest can pick inside a choice: a basting, a side, an extra to add or to leave out. */
export class Option {
  constructor(
    private readonly record: OptionRecord,
    private readonly menu?: Menu,
  ) {}

  get id(): string {
    return this.record.id;
  }

  get description(): string {
    return this.record.description ?? "";
  }

  get name(): string {
    return this.record.name ?? "";
  }

  /** The point-of-sale code, by which the option is known in other products too. */
  get plu(): string {
    return this.record.plu ?? "";
  }

  /** Loyalty points earned by picking it once. */
  get points(): number {
    return this.record.points ?? 0;
  }

  get prices(): Prices {
    return new Prices(this.record.prices);
  }

  get sortOrder(): number | undefined {
    return this.record.sortOrder ?? undefined;
  }

  /** Options that share it are sizes of one item. */
  get groupName(): string | null {
    return this.record.groupName ?? null;
  }

  get size(): string | null {
    return this.record.size ?? null;
  }

  /** As the menu states it. Show `kilojoulesValue`, which one flag can hide. */
  get kilojoules(): number | null {
    return this.record.kilojoules ?? null;
  }

  get suitability(): ProductSuitability {
    return this.record.suitability ?? {};
  }

  /** False when sold out. */
  get isAvailable(): boolean {
    return this.record.isAvailable ?? true;
  }

  get image(): string | null {
    return this.record.image ?? null;
  }

  get isEligibleForDeliveryDiscount(): boolean {
    return this.record.isEligibleForDeliveryDiscount ?? false;
  }

  /** A protein that needs no basting. */
  get hidesBastingIfSelected(): boolean {
    return this.record.hidesBastingIfSelected ?? false;
  }

  get tags(): readonly Tag[] {
    return this.record.tags ?? [];
  }

  get isNutritionOption(): boolean {
    return this.id.includes("style") || this.id.includes("protein");
  }

  get kilojoulesValue(): number | null | undefined {
    return this.menu?.showsKilojoules ? this.kilojoules : undefined;
  }
}
