/*
 * Opens the More tab as a guest or a member and checks which rows are listed, where they lead and
 * how they come and go with flags and loaded data. `openMore` prepares the stores and presses the
 * tab; rows are then found by the test id built from their key. The last test holds back the
 * server's answers to see the wallet's row while it loads, fails and loads again.
 */
import { act, fireEvent, screen, waitFor } from "@testing-library/react-native";
import { Linking } from "react-native";
import { navigationService } from "@/navigation/navigationService";
import type { TestAppOptions } from "../../../testing/openTestApp";
import { openTestScreens } from "../../../testing/openTestScreens";
import { goBack, press } from "../../../testing/steps";

const { getCurrentParams, getCurrentRoute } = navigationService;
const member = "mia@example.com";
const row = (key: string) => screen.getByTestId(`more-menu-${key}`);
/**
 * Gives the labels in the order drawn. The pattern leaves out the footer's links and the sign-in
 * button, whose ids begin differently.
 */
const listRows = () => screen.getAllByTestId(/^more-menu-/).map(({ props }) => props.accessibilityLabel);

async function openMore(options?: TestAppOptions) {
  const app = await openTestScreens(options);
  // The competition's row depends on its entries, so they are loaded before the tab is opened and
  // the rows are read.
  await act(() => app.stores.CompetitionStore.loadCompetition());
  await press("More", "tab");
  return app;
}

test("a guest is led to a member's places by way of the sign-in", async () => {
  await openMore();
  expect(listRows()).toEqual(["Your Offers", "Your Favourites", "Find a Restaurant", "Add Receipt", "Help"]);
  // The row's label keeps its second line from a screen reader.
  expect(row("offers")).toHaveProp("accessibilityHint", "Sign in to see offers");
  expect(screen.queryByText("Sign Out")).toBeNull();
  expect(screen.queryByText("Dev environment")).toBeNull();

  for (const [invitation, landingScreen] of [
    ["Sign in to see offers", "Offers"],
    ["Sign in to see favourites", "RestaurantFinder"],
    ["Sign in to add a receipt", "AddReceipt"],
  ] as const) {
    await fireEvent.press(screen.getByText(invitation));
    // The current route would be a screen inside the login flow. The flow itself, with the
    // `landingScreen` it was given, is the last route of the navigator nested in the first root
    // route.
    const flow = navigationService.getState()?.routes[0]?.state?.routes.at(-1);
    expect(flow).toMatchObject({ name: "LoginFlow", params: { landingScreen } });
    await goBack();
  }
});

test("each of a member's rows leads where it says, and back", async () => {
  const { server } = await openMore({ member });
  // Keys of rows and the routes they open. Two rows lead to the restaurant finder, so the key is
  // compared as well and a failure names its row.
  const routes = {
    profile: "Profile",
    offers: "Offers",
    favourites: "RestaurantFinder",
    points: "PointsStatement",
    payment: "PaymentMethods",
    restaurant: "RestaurantFinder",
    receipt: "AddReceipt",
    "spin-to-win": "SpinToWin",
    "comm-prefs": "CommunicationPreferences",
  };
  expect(row("spin-to-win")).toHaveTextContent("Spin To Win (3)");
  for (const [key, route] of Object.entries(routes)) {
    await fireEvent.press(row(key));
    // `undefined` for the parameters shows that a member isn't given the `landingScreen` a guest
    // gets.
    expect([key, getCurrentRoute(), getCurrentParams()]).toEqual([key, route, undefined]);
    await goBack();
  }

  // The row is disabled until the pass has loaded, and a press before that would open nothing.
  await waitFor(() => expect(row("wallet")).toBeEnabled());
  const pages = {
    "Download Digital Wallet": `${server.address}/site/wallet-pass`,
    Help: "https://help.ardels.example/hc/en-us",
    "Our Policies": `${server.address}/site/privacy-policy`,
  };
  for (const [label, address] of Object.entries(pages)) {
    await fireEvent.press(screen.getByText(label));
    expect(Linking.openURL).toHaveBeenLastCalledWith(address);
  }
});

test("a row goes with its flag, and the competition's with the last entry", async () => {
  // The competition's row has no flag in this list; it is missing because this member can't enter.
  const flags = { favourites: false, "digital-wallet": false, "communication-preferences": false };
  await openMore({ member: "noah@example.com", flags });
  expect(listRows()).toEqual([
    "Profile",
    "Your Offers",
    "Points Activity",
    "Payment Methods",
    "Find a Restaurant",
    "Add Receipt",
    "Help",
  ]);
});

test("the wallet's row takes no press while the next sign-in's pass loads, and asks again after that failed", async () => {
  const { server, stores } = await openMore({ member });
  await waitFor(() => expect(row("wallet")).toBeEnabled());
  await act(() => stores.clearSessionData());

  // Set before the profile loads, since the new sign-in is what makes the app ask for the pass.
  const pass = server.holdNext("getWalletPass", { errors: [{ message: "Down" }] });
  await act(() => stores.MemberStore.loadProfile());
  await pass.asked;
  expect(row("wallet")).toBeDisabled();

  // Lets the held answer through, which is an error and brings up the row's second line.
  pass.release();
  // Has to be in place before the press, or the retry would be answered at once and the disabled
  // state missed.
  const nextPass = server.holdNext("getWalletPass");
  await fireEvent.press(await screen.findByText("We couldn't load your card. Tap to try again."));
  expect(row("wallet")).toBeDisabled();
  nextPass.release();
  await waitFor(() => expect(row("wallet")).toBeEnabled());
  expect(screen.queryByText(/couldn't load your card/)).toBeNull();
});
