/*
 * Runs the receipt claim through the app's screens against a test server: success, an empty form,
 * quick typing, leaving before the answer, a lost request, a slow profile and the way in for a
 * guest. `openForm` opens the screen as Mia, and `openFilledForm` adds the five details on top.
 * The two tests about leaving hold the answer back, wait until the request has been asked, leave,
 * and only then release it.
 */
import { DateTimePickerAndroid } from "@react-native-community/datetimepicker";
import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { navigationService } from "@/navigation/navigationService";
import type { RouteParams } from "@/navigation/routes";
import { openTestScreens } from "../../../testing/openTestScreens";
import { arriveAt, button, fillIn, goTo, press } from "../../../testing/steps";

const { getCurrentParams, getCurrentRoute } = navigationService;
/**
 * Looked up afresh at each call, because a claim that succeeds replaces the form and its inputs.
 */
const total = () => screen.getByLabelText("Receipt total");

/** Mia's card has just been scanned at a till, which the app hasn't heard of. */
async function openForm({ pointsFromTill = 0 } = {}) {
  // Months count from 0, so this is noon on 11 March 2026.
  const app = await openTestScreens({ member: "mia@example.com", now: new Date(2026, 2, 11, 12) });
  app.server.world.members.find(({ givenName }) => givenName === "Mia")!.balances.points += pointsFromTill;
  await goTo("AddReceipt");
  await screen.findByText("Receipt Details");
  return app;
}

/**
 * Pressing the field calls the mocked `open`, and the options of its last call hold the handler,
 * which is then given the date as if the member had picked it.
 */
async function pick(placeholder: string, date: Date): Promise<void> {
  await fireEvent.press(screen.getByText(placeholder));
  const dialog = jest.mocked(DateTimePickerAndroid.open).mock.lastCall?.[0];
  await act(() => dialog?.onValueChange?.({ nativeEvent: { timestamp: +date, utcOffset: 0 } }, date));
}

/** The total is left as it was typed. */
async function openFilledForm(options?: Parameters<typeof openForm>[0]) {
  const app = await openForm(options);
  await fillIn({ "Receipt number": "1000001" });
  await press("Find a restaurant");
  // The finder gets its callback as a route parameter, so the test calls that instead of tapping
  // through a list.
  const finder: RouteParams["RestaurantFinder"] = getCurrentParams();
  await act(() => finder?.onRestaurantSelect?.(app.stores.RestaurantStore.getRestaurantById("274")!));
  // Only the day counts here, and only the clock time in the next pick: 9 March and 18:45 are sent
  // as 2026-03-09T18:45:00.
  await pick("DD/MM/YYYY", new Date(2026, 2, 9, 12));
  await pick("6:00pm", new Date(2026, 2, 11, 18, 45));
  await fireEvent.changeText(total(), "12.5");
  return app;
}

test("a claim is sent as the receipt reads, and its confirmation leads back to the tabs", async () => {
  const { server, stores } = await openFilledForm();
  await press("Claim Missing Points");
  await screen.findByText("Your receipt has been submitted.");
  const input = {
    restaurantId: "274",
    receiptNumber: "1000001",
    transactionDateTime: "2026-03-09T18:45:00",
    total: "$12.50",
  };
  expect(server.received("addReceiptMember")).toMatchObject([{ input, useEnterprise: true }]);
  await waitFor(() => expect(stores.MemberStore.profile?.displayPoints).toBe(43.75));
  // The form lies hidden under the confirmation, and is already a new, empty one.
  expect(screen.getByLabelText("Receipt total", { includeHiddenElements: true })).toHaveDisplayValue("");

  await press("Go back");
  expect(getCurrentRoute()).toBe("Home");
});

test("an empty form names what is missing, and sends nothing", async () => {
  const { server } = await openForm();
  await press("Claim Missing Points");
  await screen.findByText("Please select a restaurant");
  // Receipt number, date, time and total; the restaurant has a wording of its own.
  expect(screen.getAllByText(/ is required$/)).toHaveLength(4);
  expect(server.received("addReceiptMember")).toEqual([]);
});

test("keys that come quicker than the total is rewritten keep their order", async () => {
  await openForm();
  // Android has dropped each rewrite but the last, so no text that it reports has the "$".
  for (const text of ["4", "48", "48.", "48.9"]) await fireEvent.changeText(total(), text);
  // The last text wins and gets its "$", with no padding to two decimals while it is being typed.
  expect(total()).toHaveDisplayValue("$48.9");
  expect(total().props.selection).toBeUndefined();
});

test("a claim that is answered after the member has left opens nothing", async () => {
  const { server, stores } = await openFilledForm();
  const answer = server.holdNext("addReceiptMember");
  await press("Claim Missing Points");
  await answer.asked;
  expect(button("Submitting...")).toBeDisabled();
  await press("Go back");

  answer.release();
  // The new points show that the answer has come in; the route checked any sooner would prove
  // nothing.
  await waitFor(() => expect(stores.MemberStore.profile?.displayPoints).toBe(43.75));
  expect(getCurrentRoute()).toBe("Home");
});

test("a claim that fails after the member has left is said by an alert", async () => {
  const { server } = await openFilledForm();
  const extensions = { code: "TRANSACTION_ERROR" };
  const refusal = server.holdNext("addReceiptMember", { errors: [{ message: "E17", extensions }] });
  await press("Claim Missing Points");
  await refusal.asked;
  await press("Go back");
  refusal.release();
  await screen.findByText("We couldn't add your receipt.");
  expect(screen.getByText("Please contact care@example.com")).toBeVisible();
});

test("points from elsewhere don't pass for those of a claim that never arrived", async () => {
  // The two points raise the balance without a claim, so a look at the balance alone could take
  // the lost claim for a success.
  const { server } = await openFilledForm({ pointsFromTill: 2 });
  server.answerNext("addReceiptMember", { unreachable: true });
  await press("Claim Missing Points");
  await screen.findByText(/We couldn’t reach Ardel’s/);
  expect(getCurrentRoute()).toBe("AddReceipt");
});

test("a claim waits eight seconds for the profile at the longest", async () => {
  const { server } = await openFilledForm();
  server.holdNext("getProfile");
  // Faked from the current moment on, so the clock doesn't jump. The listed functions stay real,
  // so that work queued through them still runs without advancing the timers.
  jest.useFakeTimers({ now: Date.now(), doNotFake: ["nextTick", "queueMicrotask", "setImmediate"] });
  await press("Claim Missing Points");
  await act(() => jest.advanceTimersByTimeAsync(8000));
  await screen.findByText("Your receipt has been submitted.");
});

test("a push message confirms no claim, and leads a guest to the sign-in", async () => {
  // Without a member the app opens for a guest.
  await openTestScreens();
  await goTo("ConfirmReceipt");
  await arriveAt("Home");

  await goTo("AddReceipt");
  await screen.findByText("Sign in to claim your missing points.");
  await press("Sign in", "link");
  expect(getCurrentRoute()).toBe("LoginFlow");
  expect(getCurrentParams()).toEqual({ landingScreen: "AddReceipt" });
});
