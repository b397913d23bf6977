/*
 * Drives the recommendation quiz through the app's own screens with a test order: the guest limit,
 * locked answers, failure and retry, adding the meal, and reopening. openQuiz brings each test to
 * the first question, if asked after an earlier request has filled the store. addGuests and
 * showResults take the steps from there.
 */
import { fireEvent, screen } from "@testing-library/react-native";
import { navigationService } from "@/navigation/navigationService";
import type { QuizAnswers } from "@/stores/recommendations/RecommendationEngineStore";
import { openTestOrder } from "../../../testing/openTestOrder";
import { drawWithStores } from "../../../testing/openTestScreens";
import { button, goTo, press } from "../../../testing/steps";

/**
 * Seven adults differ from the single one a fresh quiz starts with, so restored answers can be
 * told apart.
 */
const lastAnswers = { group: { adults: 7, kids: 0 }, mealType: "healthy", basting: "hot" };

const plusButtons = () => screen.getAllByRole("button", { name: "Increase quantity" });

type QuizOptions = {
  route?: "RecommendationEngineSheet" | "RecommendationEngineQuiz";
  answered?: QuizAnswers;
};

async function openQuiz({ route = "RecommendationEngineSheet", answered }: QuizOptions = {}) {
  const order = await openTestOrder({
    orderType: "DINE_IN",
    flags: { "show-order-settings-on-menu-screen": false },
  });
  // This goes out before the screens are drawn, so the quiz opens with these answers. It also
  // counts as the first GetRecommendations the server receives.
  if (answered) await order.stores.RecommendationEngineStore.getRecommendations(answered);
  const onAddAndBrowse = jest.fn();
  await drawWithStores(order.stores);
  await press("Menu", "tab");
  await goTo(route, { onAddAndBrowse });
  await screen.findByText("How many guests?");
  // Sums the quantities rather than the lines, so two of one item count as two.
  const countInCart = () =>
    order.stores.CartStore.orderItems.reduce((sum, { quantity }) => sum + quantity, 0);
  return { ...order, onAddAndBrowse, countInCart };
}

async function addGuests(adults: number, kids: number) {
  // The buttons are looked up again for each press, since a press redraws them. Adults come first:
  // addGuests(9, 6) presses their plus nine times, then the children's six times.
  for (let added = 0; added < adults + kids; added++) {
    const [adultsPlus, kidsPlus] = plusButtons();
    const plus = added < adults ? adultsPlus : kidsPlus;
    if (plus) await fireEvent.press(plus);
  }
}

async function showResults() {
  await press("Fill us up", "tab");
  await fireEvent.press(screen.getByText("Mild"));
  await press("Show recommendations");
  await screen.findByText("Sub total");
}

test("the quiz takes fifteen guests in all, and waits for a meal type and a heat", async () => {
  await openQuiz();
  // From 1 adult, nine presses make 10. Five of the six presses for children then reach 15, and
  // the sixth changes nothing.
  await addGuests(9, 6);
  expect(screen.getByText("10")).toBeOnTheScreen();
  expect(screen.getByText("5")).toBeOnTheScreen();
  for (const plus of plusButtons()) expect(plus).toBeDisabled();

  await fireEvent.press(screen.getByText("Mild"));
  expect(button("Show recommendations")).toBeDisabled();
  await press("A bit of both", "tab");
  expect(button("Show recommendations")).toBeEnabled();
});

test("the answers can't be changed while they are on their way", async () => {
  const { server } = await openQuiz({ answered: lastAnswers });
  await addGuests(1, 0);
  // Holding the answer back keeps the request under way while plus is pressed again. Seven adults
  // became 8 before the request, and 8 must still stand after that press.
  const answer = server.holdNext("GetRecommendations");
  void press("Show recommendations");
  await answer.asked;
  await addGuests(1, 0);
  expect(screen.getByText("8")).toBeOnTheScreen();
  answer.release();
  await screen.findByText("Sub total");
});

test("a failure stays on the quiz, without the meal of the group before, and the same answers go out again", async () => {
  const { server } = await openQuiz({ answered: lastAnswers });
  // The answers have to differ from the last ones: unchanged, they would show the stored meal
  // without a request, and the failure below would never be met.
  await addGuests(1, 0);

  server.answerNext("GetRecommendations", { errors: [{ message: "The chef is out" }] });
  await press("Show recommendations");
  await screen.findByText(/We couldn't put your meal together/);
  expect(screen.queryByText("Sub total")).toBeNull();

  await press("Show recommendations");
  await screen.findByText("Sub total");
  // One request comes from openQuiz, one is the failure and one is the retry.
  expect(server.received("GetRecommendations")).toHaveLength(3);
});

test.each([
  { route: "RecommendationEngineSheet", name: "Add & View Cart", open: ["App", "CartSheet"], calls: 0 },
  { route: "RecommendationEngineSheet", name: "Add & Keep Browsing", open: ["App"], calls: 1 },
  { route: "RecommendationEngineQuiz", name: "Add & View Cart", open: ["App", "CartSheet"], calls: 0 },
] as const)("in $route, a double tap on $name adds the meal once", async ({ route, name, open, calls }) => {
  const { countInCart, onAddAndBrowse } = await openQuiz({ route });
  await addGuests(1, 1);
  await showResults();

  // The element is kept, so the second press goes to the same button even though the first has
  // already started to leave the sheet.
  const add = button(name);
  await fireEvent.press(add);
  await fireEvent.press(add);
  // Two adults and one child come to three items here; adding the meal twice would make six.
  expect(countInCart()).toBe(3);
  // The cart may lay its extras over itself.
  expect(
    navigationService
      .getState()
      ?.routes.map((route) => route.name)
      .slice(0, 2),
  ).toEqual(open);
  expect(onAddAndBrowse).toHaveBeenCalledTimes(calls);
});

test("the quiz opens with the answers of the last request, and closing the results adds nothing", async () => {
  const { countInCart, server } = await openQuiz({ answered: lastAnswers });
  expect(screen.getByText("7")).toBeOnTheScreen();
  await press("Show recommendations");
  await screen.findByText("Sub total");
  // The one request is that of openQuiz. Pressing with unchanged answers led to the results
  // without another.
  expect(server.received("GetRecommendations")).toHaveLength(1);

  await press("Close");
  expect(navigationService.getCurrentRoute()).toBe("Menu");
  expect(countInCart()).toBe(0);
});
