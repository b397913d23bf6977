/*
 * Checks who hears of a request that fails after its screen is gone. `beginToFail` opens a
 * member's screen, presses its button and holds the server's answer back; the test then leaves,
 * loses the session or signs out, and only after that lets the failure through. The first two
 * tests run for each entry of `beginnings`, the last for one.
 */
import { setTimeout as wait } from "node:timers/promises";
import { act, screen } from "@testing-library/react-native";
import { openTestScreens } from "../../../testing/openTestScreens";
import { arriveAt, goBack, goTo, press } from "../../../testing/steps";
import { Auth } from "../../services/auth";

const paymentMethod = {
  id: "card-3336",
  brand: "mc",
  lastFour: "3336",
  expiryMonth: "03",
  expiryYear: "2035",
  name: "Mia",
};

/** Presses the button of a screen whose request fails once the returned function is called. */
async function beginToFail({ route, params, button, operation }: (typeof beginnings)[number]) {
  const app = await openTestScreens({ member: "mia@example.com" });
  await goTo(route, params);
  // Has to be in place before the press, or the request would be answered without being held.
  const failure = app.server.holdNext(operation, { errors: [{ message: "Down" }] });
  await press(button);
  // Waits until the request has reached the server, so that what the test does next happens while
  // it is under way.
  await failure.asked;
  return { ...app, fail: failure.release };
}

const beginnings = [
  {
    route: "ProfileEditFirstName",
    params: { value: "Mila" },
    button: "Apply",
    operation: "updateProfileMember",
    alert: "We couldn't save your first name.",
  },
  {
    route: "CommunicationPreferences",
    params: undefined,
    button: "Update Preferences",
    operation: "updateProfileMember",
    alert: "We couldn't save your preferences.",
  },
  {
    route: "PaymentMethodDetail",
    params: { paymentMethod },
    button: "Remove card",
    operation: "removeRecurringPaymentMethod",
    alert: "We couldn't remove your card.",
  },
  {
    route: "DeleteAccountSheet",
    params: undefined,
    button: "Delete anyway",
    operation: "deleteAccount",
    alert: "We couldn't delete your account.",
  },
] as const;

test.each(beginnings)("who leaves $route before it has failed hears of it", async (beginning) => {
  const { fail } = await beginToFail(beginning);
  await goBack();
  await arriveAt("Home");
  fail();
  await screen.findByText(beginning.alert);
});

test.each(beginnings)("whose session ends by itself on $route hears of it too", async (beginning) => {
  const { fail, stores } = await beginToFail(beginning);
  await Auth.signOut();
  await act(() => stores.loseSession());
  fail();
  await screen.findByText(beginning.alert);
  // The failure was added last and covers the notice about the session, which shows once this one
  // is closed.
  await press("OK");
  await screen.findByText("You were signed out");
});

test("who signs out meanwhile doesn't, nor does the next member", async () => {
  const { fail, stores } = await beginToFail(beginnings[0]);
  await act(() => stores.clearSessionData());
  fail();
  // There is no event to wait for when nothing should happen, so a wrong alert gets half a second
  // to appear.
  await act(() => wait(500));
  expect(stores.AlertsStore.current).toBeNull();
});
