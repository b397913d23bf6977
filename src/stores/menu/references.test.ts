import { autorun, runInAction } from "mobx";
import { applyPatch, applySnapshot, getSnapshot, onPatch, type SnapshotIn, types } from "mobx-state-tree";
import {
  aChoiceRecord,
  aMenu,
  aMenuRecord,
  anOptionRecord,
  aProduct,
  aProductRecord,
} from "../../../testing/builders/menu";
import type { Menu } from "./Menu";
import { MenuFields } from "./MenuFields";
import { optionReference, productReference } from "./references";

const Pick = types.model({ option: optionReference });
const Line = types.model({ product: productReference, choices: types.map(types.array(Pick)) });
const Stores = types.model({ MenuStore: MenuFields, line: Line });

const burgerId = "PICK_UP-274-1000866";

/** A burger whose chips cost `cents`, on the menu of one restaurant. */
function menuWithChips(cents: number, menuId = "PICK_UP-274") {
  const options = [anOptionRecord({ id: "chips", prices: { cents, points: 0 } })];
  const choices = [aChoiceRecord({ options })];
  return aMenuRecord({ id: menuId, products: [aProductRecord({ id: `${menuId}-1000866`, choices })] });
}

function openStores({
  line = {},
  menus = [],
}: {
  line?: Partial<SnapshotIn<typeof Line>>;
  menus?: Menu[];
} = {}) {
  const stores = Stores.create({ MenuStore: {}, line: { product: burgerId, ...line } });
  for (const menu of menus) stores.MenuStore.menus.set(menu.id, menu);
  return stores;
}

test("a line set from a product keeps its id, and finds it in whichever menu holds it", () => {
  const { line, MenuStore } = openStores({ line: { product: aProduct({ id: burgerId }) } });
  expect(getSnapshot(line).product).toBe(burgerId);
  expect(line.product).toBeUndefined();

  const seen: (string | undefined)[] = [];
  const stop = autorun(() => seen.push(line.product?.name));
  runInAction(() => MenuStore.menus.set("PICK_UP-274", aMenu()));
  runInAction(() => MenuStore.menus.clear());
  stop();
  expect(seen).toEqual([undefined, "Zesta Burger", undefined]);
  expect(getSnapshot(line).product).toBe(burgerId);
});

test("a menu that is replaced gives its lines the new product under the old reference", () => {
  const menu = aMenu(menuWithChips(250));
  const { line } = openStores({ line: { choices: { Side: [{ option: "chips" }] } }, menus: [menu] });
  const product = line.product;
  const pick = line.choices.get("Side")?.[0];
  expect(pick?.option?.prices.cents).toBe(250);

  menu.update(menuWithChips(300));
  expect(pick?.option?.prices.cents).toBe(300);
  expect(line.product).toBe(product);
});

test("an option is that of the line's own product, though another menu has one with its id", () => {
  const menus = [aMenu(menuWithChips(250, "DINE_IN-274")), aMenu(menuWithChips(300))];
  const { line } = openStores({ line: { choices: { Side: [{ option: "chips" }] } }, menus });
  expect(line.choices.get("Side")?.[0]?.option?.prices.cents).toBe(300);
});

test("an option that the line's product no longer has is found in the other products", () => {
  const menus = [aMenu(), aMenu(menuWithChips(250, "DINE_IN-274"))];
  const { line } = openStores({ line: { choices: { Side: [{ option: "chips" }] } }, menus });
  expect(line.choices.get("Side")?.[0]?.option?.name).toBe("Chips");
});

test("patches and snapshots carry ids", () => {
  const wrap = aProductRecord({ id: "PICK_UP-274-1000868", name: "Wrap" });
  const { line } = openStores({ menus: [aMenu({ products: [aProductRecord(), wrap] })] });
  const patches: unknown[] = [];
  onPatch(line, (patch) => patches.push(patch));

  applySnapshot(line, { ...getSnapshot(line) });
  expect(patches).toEqual([]);

  applyPatch(line, { op: "replace", path: "/product", value: wrap.id });
  expect(patches).toEqual([{ op: "replace", path: "/product", value: wrap.id }]);
  expect(line.product?.name).toBe("Wrap");
});
