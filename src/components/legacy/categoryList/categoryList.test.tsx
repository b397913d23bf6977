/*
 * Tests the heights of the list's parts, a scroll that is asked for while the list loads, and the
 * bar's answer to a press. The table works on sections alone and draws nothing; the other two
 * tests draw with the app's test stores and read what was passed to the scroll and tracking calls.
 * Mocks are restored after each test, so calls don't carry over.
 */
import { act, fireEvent, screen } from "@testing-library/react-native";
import { createRef } from "react";
import { ScrollView, SectionList } from "react-native";
import { mockProduct } from "@/catalogue/mockProduct";
import { analytics } from "@/services/analytics";
import { openTestApp } from "../../../../testing/openTestApp";
import { drawWithStores } from "../../../../testing/openTestScreens";
import { ProductCategoryList, type ProductCategoryListHandle } from "./ProductCategoryList";
import { ProductCategoryNav } from "./ProductCategoryNav";
import { createSections, layOutSections } from "./sections";

/**
 * Three products fill two rows, so a section has four parts: header, row, row and footer.
 */
const products = [1, 2, 3].map((number) => mockProduct(number, `Dish ${number}`, 5));
const usual = { hasVerifiedAge: false, isDelivery: true, isDeliveryDiscountActive: false };
/**
 * The description is a run of one letter, because only its length matters to the layout.
 */
const aCategory = (handle: string, characters = 0) => ({
  handle,
  name: handle,
  description: "x".repeat(characters),
  products,
});

afterEach(() => jest.restoreAllMocks());

// One line of 45 characters gives a header of 81.5 + 17 + 24 = 122.5; the 46th starts a second
// line, 81.5 + 34 + 24 = 139.5. The discount's own description replaces the text, so the last row
// stays at 81.5.
test.each([
  { handle: "sides", characters: 45, given: {}, heights: [122.5, 298, 298, 48] },
  { handle: "sides", characters: 46, given: {}, heights: [139.5, 298, 298, 48] },
  { handle: "alcohol", characters: 0, given: {}, heights: [230, 0, 0, 48] },
  { handle: "alcohol", characters: 0, given: { hasVerifiedAge: true }, heights: [81.5, 298, 298, 48] },
  {
    handle: "spin2Win",
    characters: 45,
    given: { isDeliveryDiscountActive: true },
    heights: [81.5, 298, 298, 48],
  },
])(
  "$handle with $characters characters and $given is $heights high",
  ({ handle, characters, given, heights }) => {
    const categories = [aCategory(handle, characters), aCategory("desserts")];
    const layout = layOutSections(createSections(categories, { ...usual, ...given }));

    expect(layout.slice(0, 4).map(({ length }) => length)).toEqual(heights);
    // The fifth entry is the header of the second category, which starts where the first section
    // ends: 766.5 in the first row of the table.
    expect(layout[4]?.offset).toBe(heights.reduce((sum, height) => sum + height));
  },
);

test("a scroll that is asked of a loading list waits for it, and a copy of a category leads nowhere", async () => {
  const { stores } = await openTestApp();
  // From here on, timers fire only when pass() moves the clock.
  jest.useFakeTimers();
  const scroll = jest.spyOn(SectionList.prototype, "scrollToLocation").mockImplementation(() => {});
  const handle = createRef<ProductCategoryListHandle>();
  const desserts = aCategory("desserts");
  const props = { ...usual, ref: handle, viewProduct() {}, onTopVisibleChanged() {} };
  const pass = () => act(() => jest.advanceTimersByTime(500));
  await drawWithStores(stores, <ProductCategoryList {...props} categories={[]} isLoading />);

  // The list has no sections yet, so the request has to outlast the loading.
  handle.current?.scrollToCategory(desserts, { jump: true });
  await pass();
  await screen.rerender(
    <ProductCategoryList {...props} categories={[aCategory("sides"), desserts]} isLoading={false} />,
  );
  await pass();
  // The copy has the same handle but is another object, and the expected calls hold nothing for
  // it.
  handle.current?.scrollToCategory({ ...desserts });
  await pass();

  // Desserts is the second section, so its index is 1, and the jump comes out as a scroll without
  // animation.
  expect(scroll.mock.calls).toEqual([[{ sectionIndex: 1, itemIndex: 0, animated: false }]]);
});

test("the bar reports a press, and scrolls to the pill once its caller makes that the visible one", async () => {
  const { stores } = await openTestApp();
  const track = jest.spyOn(analytics, "track");
  const props = { categories: ["Chicken", "Sides"], isLoading: false, onCategoryNavPress: jest.fn() };
  await drawWithStores(stores, <ProductCategoryNav {...props} visibleCategory="Chicken" />);
  const sides = screen.getByRole("tab", { name: "Sides" });
  // The test renderer measures nothing, so the pill's place is sent by hand.
  await fireEvent(sides, "layout", { nativeEvent: { layout: { x: 118 } } });

  await fireEvent.press(sides);
  expect(track).toHaveBeenCalledWith("Menu Category Navigation Clicked", { category: "Sides" });
  expect(props.onCategoryNavPress).toHaveBeenCalledWith("Sides");
  // The caller still names Chicken as the visible category.
  expect(sides).not.toBeSelected();

  await screen.rerender(<ProductCategoryNav {...props} visibleCategory="Sides" />);
  expect(sides).toBeSelected();
  expect(ScrollView.prototype.scrollTo).toHaveBeenLastCalledWith({ x: 100, y: 0, animated: true });
});
