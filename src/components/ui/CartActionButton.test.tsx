/*
 * Checks the cart button against real stores filled through a test order: what it shows, when it
 * comes and goes, how its count rolls, and when it can be pressed. `openTab` prepares the stores
 * on real timers, switches to fake ones and only then renders, so that `wait` can step through the
 * animations. Navigation is the one module mocked here.
 */
import { act, fireEvent, render, screen } from "@testing-library/react-native";
import { RootStoreProvider } from "@/stores/RootStoreContext";
import type { TestAppOptions } from "../../../testing/openTestApp";
import { openTestOrder } from "../../../testing/openTestOrder";
import { CartActionButton } from "./CartActionButton";

/**
 * The factory below is hoisted above this line. It may refer to the variable because its name
 * starts with `mock`, and it reads it only when `useNavigation` is called.
 */
const mockNavigate = jest.fn();
jest.mock("@react-navigation/native", () => ({
  ...jest.requireActual("@react-navigation/native"),
  useNavigation: () => ({ navigate: mockNavigate }),
}));

const CHIPS = "1000701";

// `openTab` awaits the order and the offers before it fakes time, so each test has to begin on
// real timers.
afterEach(() => jest.useRealTimers());

async function openTab({ quantity, member }: { quantity: number } & Pick<TestAppOptions, "member">) {
  const app = await openTestOrder({ member });
  await app.stores.OfferStore.loadOffers();
  // `void` hands act undefined instead of what `addLine` returns.
  const addChips = (quantity = 1) => act(() => void app.addLine(CHIPS, { quantity }));
  if (quantity > 0) await addChips(quantity);
  jest.useFakeTimers();
  await render(
    <RootStoreProvider value={app.stores}>
      <CartActionButton />
    </RootStoreProvider>,
  );
  return { ...app.stores, server: app.server, addChips };
}

const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));
/** Fails where there are two, even if one is hidden. */
const getButton = () => screen.getByRole("button", { includeHiddenElements: true });
/**
 * Digits alone match, which leaves out the label and the subtotal with its dollar sign.
 */
const getCount = () => screen.getByText(/^\d+$/);

test("with a filled cart the button is there at once, shows count and subtotal, and opens the cart", async () => {
  await openTab({ quantity: 2 });
  expect(getButton().parent).toHaveAnimatedStyle({ opacity: 1 });
  expect(getButton()).toHaveTextContent("2View Order$9.90");

  await fireEvent.press(getButton());
  expect(mockNavigate.mock.calls).toEqual([["CartSheet"]]);
});

test("an offer of $5 is taken off the $24.75 that the button shows", async () => {
  const { CartStore, OfferStore } = await openTab({ quantity: 5, member: "mia@example.com" });
  await act(() => CartStore.updateOffer(OfferStore.getOfferByHash("welcome")!));
  expect(getButton()).toHaveTextContent("5View Order$19.75");
});

test("the button leaves with the last item, and slides in with the next one's count", async () => {
  const { CartStore, addChips } = await openTab({ quantity: 2 });
  await act(() => CartStore.clear());
  expect(screen.toJSON()).toBeNull();

  await addChips();
  // The slide waits 300 ms and then takes 300. At 280 it hasn't begun, and 360 later, at 640, it
  // is over.
  await wait(280);
  expect(getButton().parent).toHaveAnimatedStyle({ opacity: 0 });
  expect(getCount()).toHaveTextContent("1");
  await wait(360);
  expect(getButton().parent).toHaveAnimatedStyle({ opacity: 1 });
});

test("a count that is overtaken while it rolls is never shown", async () => {
  const { addChips } = await openTab({ quantity: 1 });
  await addChips();
  // The first change would show its count after 500 ms: 300 of delay and 200 of rising out. At 400
  // the next one starts that anew, so 480 later the old 1 still stands, and at 540 the 3 has
  // replaced it without a 2.
  await wait(400);
  await addChips();
  await wait(480);
  expect(getCount()).toHaveTextContent("1");

  await wait(60);
  expect(getCount()).toHaveTextContent("3");
  await wait(240);
  expect(getCount().parent).toHaveAnimatedStyle({ opacity: 1, transform: [{ translateY: 0 }] });
});

test("while a menu loads, the button says so and takes no press", async () => {
  const { OrderingContextStore, server } = await openTab({ quantity: 1 });
  jest.useRealTimers();
  const menu = server.holdNext("getMenu");
  await act(() => void OrderingContextStore.updateSettings({ orderType: "PICK_UP", restaurantId: "112" }));
  expect(getButton()).toHaveTextContent(/^1Loading Menu\$/);
  expect(getButton()).toBeDisabled();

  menu.release();
  await screen.findByText("View Order");
  expect(getButton()).toBeEnabled();
});
