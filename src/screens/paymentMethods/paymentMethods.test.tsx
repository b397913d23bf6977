/*
 * Runs the card list and the card's own screen against a test server whose next answer can be held
 * back, failed or cut off. Each test opens the app afresh as a member, walks to a screen and
 * checks what it says.
 */
import { screen } from "@testing-library/react-native";
import { openTestScreens } from "../../../testing/openTestScreens";
import { arriveAt, goTo, press } from "../../../testing/steps";

const NO_CARDS = "You currently have no saved payment methods.";
const openList = () => goTo("PaymentMethods");

test("only an answer says that there are no cards: not the wait for it, nor its failure", async () => {
  const { server } = await openTestScreens({ member: "noah@example.com" });
  const failure = server.holdNext("PaymentMethods", { errors: [{ message: "Down" }] });
  await openList();
  // Makes sure that the request is under way and unanswered, so the next check looks at the wait
  // itself.
  await failure.asked;
  expect(screen.queryByText(NO_CARDS)).toBeNull();

  failure.release();
  await screen.findByText("Failed to load payment methods");
  expect(screen.queryByText(NO_CARDS)).toBeNull();

  // The failure was set up for one answer only, so this request gets the server's usual one, an
  // empty list for this member.
  await press("Retry");
  await screen.findByText(NO_CARDS);
});

test("a failed removal is said, and the next try takes the card off the list", async () => {
  const { server } = await openTestScreens({ member: "mia@example.com" });
  await openList();
  await press("Ending in 3336");
  await screen.findByText("XXXX XXXX XXXX 3336");
  expect(screen.getByText("03/2035")).toBeVisible();

  // Applies to the next removal only: the first press fails and the second goes through.
  server.answerNext("removeRecurringPaymentMethod", { unreachable: true });
  await press("Remove card");
  await screen.findByText("Failed to remove your card. Please try again.");

  await press("Remove card");
  await arriveAt("PaymentMethods");
  // The other card has to be there first. Without this wait the check below would also pass on a
  // list that is still loading.
  await screen.findByText("Ending in 1111");
  expect(screen.queryByText("Ending in 3336")).toBeNull();
});

test("a card that the server removed without saying so is gone from the list", async () => {
  const { server } = await openTestScreens({ member: "mia@example.com" });
  await openList();
  await press("Ending in 3336");
  // The removal takes effect but its answer is lost, and the screen still has to treat the card as
  // gone.
  server.answerNext("removeRecurringPaymentMethod", { cutOff: true });
  await press("Remove card");
  await arriveAt("PaymentMethods");
  await screen.findByText("Ending in 1111");
  expect(screen.queryByText("Ending in 3336")).toBeNull();
});

test("a card's screen that is opened without a card goes back", async () => {
  await openTestScreens({ member: "mia@example.com" });
  // No params are given, so the screen renders GoBack and the member ends up on Home.
  await goTo("PaymentMethodDetail");
  await arriveAt("Home");
});
