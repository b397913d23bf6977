/*
 * Exercises the promotion modal within the app's navigation, from the delay that opens it to the
 * ways it closes. `openPromotion` goes to Offers first and to the modal second, so a modal that
 * has closed shows up as a return to Offers. The tests then compare the current route, the tracked
 * events and the dismissal kept in local storage.
 */
import { act, screen } from "@testing-library/react-native";
import { MENU_PROMOTION_DISMISSED_KEY } from "@/constants";
import { navigationService } from "@/navigation/navigationService";
import { analytics } from "@/services/analytics";
import { localStorage } from "@/services/localStorage";
import { openTestOrder } from "../../../testing/openTestOrder";
import { drawWithStores, openTestScreens } from "../../../testing/openTestScreens";
import { goBack, goTo, press } from "../../../testing/steps";
import { PROMO_MODAL_DELAY } from "../menu/usePromotionTrigger";
import { isDismissalInForce, type PromotionDismissal } from "./PromotionDismissal";

const { getCurrentRoute } = navigationService;
const readDismissal = () => localStorage.getItem<PromotionDismissal>(MENU_PROMOTION_DISMISSED_KEY);

async function openPromotion(now?: Date) {
  const app = await openTestScreens({ now });
  const track = jest.spyOn(analytics, "track");
  await goTo("Offers");
  await goTo("MenuPromotionModal");
  await screen.findByText("Can’t decide?");
  // Keeps what follows "Promotion " in an event's name, so "Promotion Viewed" becomes "Viewed".
  // Other events give an empty array, which `flatMap` drops.
  const events = () => track.mock.calls.flatMap(([event]) => event.match(/^Promotion (.*)/)?.[1] ?? []);
  return { ...app, events };
}

afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

// In the last two cases the route is the same after the delay: a guest who has moved on from the
// menu isn't interrupted.
test.each([
  { route: "Menu", shown: "MenuPromotionModal" },
  { route: "DietaryPreferencesSheet", shown: "DietaryPreferencesSheet" },
  { route: "LoginFlow", shown: "LoginFlow" },
] as const)("a guest who lingers in $route sees $shown", async ({ route, shown }) => {
  const { stores } = await openTestOrder({ flags: { "show-order-settings-on-menu-screen": false } });
  // The clock has to be fake before the screens are drawn, or the delay would run on a real timer
  // that `advanceTimersByTimeAsync` can't move.
  jest.useFakeTimers();
  await drawWithStores(stores);
  await press("Menu", "tab");
  await goTo(route);
  await act(() => jest.advanceTimersByTimeAsync(PROMO_MODAL_DELAY));
  expect(getCurrentRoute()).toBe(shown);
});

test("declining closes the promotion alone, and holds until midnight", async () => {
  const { events } = await openPromotion(new Date(2026, 2, 11, 23, 58));
  await press("No, thanks");
  expect(getCurrentRoute()).toBe("Offers");
  expect(events()).toEqual(["Viewed", "Dismissed"]);

  // The dismissal was stored at 23:58. One minute later it is still the same calendar day; at 0:00
  // it is the next, though only two minutes have passed.
  jest.setSystemTime(new Date(2026, 2, 11, 23, 59));
  expect(isDismissalInForce(await readDismissal())).toBe(true);
  jest.setSystemTime(new Date(2026, 2, 12, 0, 0));
  expect(isDismissalInForce(await readDismissal())).toBe(false);
});

test("the promoted product opens over the promotion, which is seen again afterwards", async () => {
  const { events, stores } = await openPromotion();
  await press("Add Item");
  expect(getCurrentRoute()).toBe("ProductDetailSheet");
  expect(stores.ProductDetailsState.product?.name).toBe("Zesta-Zesta Chicken Paella");
  expect(isDismissalInForce(await readDismissal())).toBe(true);

  await goBack();
  // The second "Viewed" comes from the modal's focus effect, which runs again when the product
  // sheet above it is gone.
  expect(events()).toEqual(["Viewed", "Clicked", "Applied", "Viewed"]);
});

test.each([{ enabled: false }, { plu: "404" }])("a promotion that turns to %j closes", async (change) => {
  // Nothing is dismissed here, so the modal closes by itself only if the change leaves
  // `MenuStore.promotedProduct` empty.
  const { menu } = (await openPromotion()).stores.MenuStore;
  await act(() =>
    menu?.update({
      ...menu.snapshot,
      menuPromotion: menu.menuPromotion && { ...menu.menuPromotion, ...change },
    }),
  );
  expect(getCurrentRoute()).toBe("Offers");
});
