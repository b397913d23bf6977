import type { ChoiceRecord } from "../../src/stores/menu/Choice";
import { Menu, type MenuSnapshot } from "../../src/stores/menu/Menu";
import type { OptionRecord } from "../../src/stores/menu/Option";
import { Product, type ProductRecord } from "../../src/stores/menu/Product";
import type { RootStore } from "../../src/stores/RootStore";

type MenuParts = Partial<MenuSnapshot> & {
  /** All in one category, where the test doesn't care for categories. */
  products?: ProductRecord[];
};

/** Pick-up at restaurant 274 with one product. With the stores it reads flags and preferences as in the app. */
export function aMenu(parts: MenuParts = {}, stores?: RootStore): Menu {
  return new Menu(aMenuRecord(parts), stores);
}

/** What the server would send for it. */
export function aMenuRecord({ products = [aProductRecord()], ...record }: MenuParts = {}): MenuSnapshot {
  return {
    id: "PICK_UP-274",
    etag: "1",
    categories: [{ name: "Burgers", handle: "bwp", products }],
    ...record,
  };
}

/** A burger of no menu, with all its details. */
export function aProduct(record: Partial<ProductRecord> = {}): Product {
  return new Product(aProductRecord(record));
}

export function aProductRecord(record: Partial<ProductRecord> = {}): ProductRecord {
  return {
    id: "PICK_UP-274-1000866",
    name: "Zesta Burger",
    longName: "Zesta Burger",
    shortName: "Burger",
    modifier: "ITEM",
    image: "https://images.example.com/burger.png",
    prices: { cents: 1290, points: 129 },
    points: 13,
    kilojoules: 2345,
    isDetailedProduct: true,
    isAvailable: true,
    ...record,
  };
}

/** Picks one of its options. */
export function aChoiceRecord(record: Partial<ChoiceRecord> = {}): ChoiceRecord {
  return {
    id: "side",
    name: "Pick a side",
    minimumOptionLimit: 1,
    maximumOptionLimit: 1,
    maximumOptionQuantity: 1,
    options: [anOptionRecord()],
    ...record,
  };
}

export function anOptionRecord(record: Partial<OptionRecord> = {}): OptionRecord {
  return { id: "chips", name: "Chips", plu: "2001", prices: { cents: 250, points: 25 }, ...record };
}
