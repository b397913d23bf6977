/*
 * Tests the loyalty tab, the points statement and the offers through the opened app, with a test
 * server whose data each test can change. Most of them start with openAsMia, which signs a member
 * in and waits until statement and offers are there. A test then changes the server's world or its
 * next answer, has a store load again, and reads the screen. The order matters: what is changed on
 * the server shows only after a load.
 */
import { act, fireEvent, screen, waitFor, within } from "@testing-library/react-native";
import { navigationService } from "@/navigation/navigationService";
import type { TestAppOptions } from "../../../testing/openTestApp";
import { openTestScreens } from "../../../testing/openTestScreens";
import { goTo, press } from "../../../testing/steps";

const { getCurrentParams, getCurrentRoute } = navigationService;
/**
 * Looked up anew at each call, and limited to the tab, so that text on another mounted screen
 * can't satisfy a test.
 */
const tab = () => within(screen.getByTestId("PERKS_VIEW"));
const showTab = () => press("Perks", "tab");
const showStatement = () => goTo("PointsStatement");

/** Mia's statement is there, as after a visit to the tab. */
async function openAsMia(flags?: TestAppOptions["flags"]) {
  const app = await openTestScreens({ member: "mia@example.com", flags });
  const { MemberStore, OfferStore, TransactionStore } = app.stores;
  await act(() => TransactionStore.loadTransactions());
  // Waiting here keeps the first load of the offers from finishing in the middle of a test.
  await waitFor(() => expect(OfferStore.loading).toBe(false));
  // This is the server's own record, not a copy, so assigning to it changes what the next request
  // gets.
  const mia = app.server.world.members.find(({ givenName }) => givenName === "Mia")!;

  async function changeMia(changes: Partial<typeof mia>): Promise<void> {
    Object.assign(mia, changes);
    // Only the profile is loaded again. Whatever else should change has to follow from that.
    await act(() => MemberStore.loadProfile());
  }
  return { ...app, changeMia };
}

test("a guest is invited to join, and nothing is loaded for them", async () => {
  const { server } = await openTestScreens();
  await showTab();
  expect(tab().getByText("Plus, receive 1 point for every $10 you spend on food.")).toBeOnTheScreen();
  await press("Create an account");
  expect(getCurrentRoute()).toBe("LoginFlow");
  expect(getCurrentParams()).toEqual({ landingScreen: "Perks", initialScreen: "AccountCreate" });

  // The statement can be reached without the tab, so it needs its own invitation, and it may not
  // ask the server either.
  await showStatement();
  await screen.findByText("Sign in to see your points.");
  expect(server.received("transactions")).toEqual([]);
});

test("no sum of points shows until the flags tell what a point is worth", async () => {
  const { stores } = await openAsMia();
  // The flags are taken before they are emptied, to be put back further down.
  const { featureFlags, setServerSideFeatureFlags } = stores.FeatureFlagStore;
  const sums = () => screen.queryAllByText(/\d points|\$\d+\.\d\d (to spend|Ardel's dollars)|Redeemable/);
  await showTab();
  // Shows that the pattern does find sums here. Without this, the empty list below would prove
  // nothing.
  expect(sums()).not.toEqual([]);
  // An empty set counts as flags that haven't come, so the tile gives way to its spinner.
  await act(() => setServerSideFeatureFlags({}));
  expect(sums()).toEqual([]);
  expect(tab().getByLabelText("Loading your points")).toBeOnTheScreen();

  await act(() => setServerSideFeatureFlags(featureFlags));
  expect(sums()).not.toEqual([]);
});

// The first two rows hold a point to be worth a dollar, and cut the balance to cents instead of
// rounding it: 1234.299 reads 1,234.29. The second guards against floating point, where 0.29 * 100
// is slightly under 29 and plain truncation would give 0.28. In the last row ten points make a
// dollar, so 12341 points are $1,234.10.
test.each([
  {
    inPart: true,
    points: 1234.299,
    text: "You now have $1,234.29 to spend on your next order — that’s 1,234.29 points.",
  },
  {
    inPart: true,
    points: 0.29,
    text: "You now have $0.29 to spend on your next order — that’s 0.29 points.",
  },
  { inPart: false, points: 12341, text: "12,341 pointsRedeemable for $1,234.10 Ardel's dollars" },
])("a balance of $points reads: $text", async ({ inPart, points, text }) => {
  const { changeMia } = await openAsMia({ "partial-point-redemption-enabled": inPart });
  await changeMia({ balances: { points, credit: 0 } });
  await showTab();
  expect(screen.getByTestId("zesta-perks-tile")).toHaveTextContent(text, { exact: false });

  await showStatement();
  await screen.findByText("Showing latest transactions");
  const balance = screen.queryByTestId("points-balance-tile");
  // The statement repeats the balance only where ten points make a dollar.
  if (inPart) expect(balance).toBeNull();
  else expect(balance).toHaveTextContent(text);
});

test("the statement is loaded with the first visit to the tab, not at the start", async () => {
  const { server, stores } = await openTestScreens({ member: "mia@example.com" });
  // Once the savings have been asked for, the start has come far enough for the zero below to mean
  // something.
  await waitFor(() => expect(server.received("getPointsInDollarsSaved")).toHaveLength(1));
  expect(server.received("transactions")).toHaveLength(0);
  await showTab();
  await waitFor(() => expect(stores.TransactionStore.loaded).toBe(true));
  expect(server.received("transactions")).toHaveLength(1);
});

// Nothing here loads the statement or the savings directly. Both have to be refreshed because the
// profile came with a new balance.
test("the statement and the savings follow the balance", async () => {
  const { changeMia } = await openAsMia();
  await showTab();
  await tab().findByText(/You’ve saved \$118\.40/);
  await changeMia({ balances: { points: 2.5, credit: 0 }, orders: [], pointsInDollarsSaved: 23456.78 });
  await tab().findByText(/You’ve saved \$23,456\.78/);

  await press("point activity", "link");
  await screen.findByText("Looks like you've not collected any points yet!");
});

test("where ten points make a dollar, a row of the statement unfolds to what was bought", async () => {
  const { server, stores } = await openAsMia({ "partial-point-redemption-enabled": false });
  const [order] = server.world.members.find(({ givenName }) => givenName === "Mia")!.orders;
  // Amounts are in cents. The 20_40 paid with points equals the two items, 15.45 + 4.95, and comes
  // back as a row of its own with a minus.
  order!.orderTotalSplitArray = [{ paymentType: "LOYALTY", orderTotal: 20_40 }];
  await act(() => stores.TransactionStore.loadTransactions());
  await showStatement();
  const [newest] = await screen.findAllByTestId(/^transaction-/);
  await fireEvent.press(newest!);
  expect(newest).toHaveTextContent(
    /1xBacon \+ Cheese Burger\$15\.45.*1xCorn Cob\$4\.95.*1xLoyalty redemption-\$20\.40/,
  );
});

test("a row of the statement unfolds to what the order earned and what it used", async () => {
  const { server, stores } = await openAsMia();
  const [order] = server.world.members.find(({ givenName }) => givenName === "Mia")!.orders;
  // The order is paid in two parts, and only the LOYALTY part, 340 cents, may count as points
  // used: 3.4 points, or $3.40. The card's 35_50 must not show up there.
  Object.assign(order!, {
    earnedPoints: 3.55,
    orderTotalSplitArray: [
      { paymentType: "LOYALTY", orderTotal: 3_40 },
      { paymentType: "CREDIT_CARD", orderTotal: 35_50 },
    ],
  });
  await act(() => stores.TransactionStore.loadTransactions());
  await showStatement();
  const [newest] = await screen.findAllByTestId(/^transaction-/);
  await fireEvent.press(newest!);
  // The closing $ of the pattern makes sure that nothing follows the points used.
  expect(newest).toHaveTextContent(/Points Earned\+3\.55 pts \(\$3\.55\)Points Used-3\.4 pts \(\$3\.40\)$/);
});

test("a statement that failed to load says so, in place of the rows or above those that are known", async () => {
  const { server, stores } = await openAsMia();
  const { TransactionStore } = stores;
  const failNext = () => server.answerNext("transactions", { errors: [{ message: "No" }] });
  // openAsMia has already loaded the statement, so it is cleared to let the failure meet an empty
  // store.
  await act(() => TransactionStore.clearSessionData());
  failNext();
  await showStatement();
  await screen.findByText("Error fetching points transactions");
  expect(screen.queryByTestId(/^transaction-/)).toBeNull();
  // A failure must not pass for a member who has no points yet.
  expect(screen.queryByText(/not collected any points/)).toBeNull();

  // The failing answer was set for one request, so this one gets the real rows, and the message
  // has to go.
  await press("Try again");
  const [newest] = await screen.findAllByTestId(/^transaction-/);
  expect(newest).toHaveTextContent(/SOUTHBANK\+2\.04 pts \(\$2\.04\)Purchase\$20\.40/);
  expect(screen.queryByText("Error fetching points transactions")).toBeNull();

  // This time rows are known when the load fails, so the message joins them and they stay.
  failNext();
  await act(() => TransactionStore.loadTransactions());
  expect(screen.getByText("Error fetching points transactions")).toBeOnTheScreen();
  expect(screen.getAllByTestId(/^transaction-/)[0]).toHaveTextContent(/SOUTHBANK/);
});

test("a barcode that can't be drawn leaves the tab standing, and flags take wallet and promo codes away", async () => {
  const { changeMia } = await openAsMia({ "digital-wallet": false, "promo-codes": false });
  // React reports the barcode's refusal, although it is caught.
  const report = jest.spyOn(console, "error").mockImplementation(() => {});
  await changeMia({ barcode: "6001€" });
  await showTab();
  // The console is given back before the checks, so that later errors are reported again.
  report.mockRestore();
  expect(tab().getByText(/^Member: 6001/)).toBeOnTheScreen();
  // The barcode alone is missing. The member's number above still reads, which shows that the
  // error didn't take the tab down.
  expect(tab().queryByTestId("member-barcode")).toBeNull();
  expect(tab().queryByText("Download Digital Wallet")).toBeNull();
  expect(tab().queryByText("Add promo code")).toBeNull();
});

test.each(["Perks", "Offers"] as const)("%s tells offers that didn't come from having none", async (name) => {
  const { changeMia, server, stores } = await openAsMia();
  await changeMia({ offers: [] });
  // The offers from the start are dropped, so that the store knows of no answer when the load
  // fails.
  await act(() => stores.OfferStore.clearSessionData());
  const failToLoad = () => {
    server.answerNext("getOffers", { errors: [{ message: "No" }] });
    // The promo codes are loaded after the offers, so the screen is read when both are done.
    return act(() => stores.OfferStore.loadOffers().then(stores.OfferStore.loadActivatedPromoCodes));
  };
  await failToLoad();
  await (name === "Perks" ? showTab() : goTo(name));
  await screen.findByText("We couldn't load your offers");
  expect(screen.queryByText("You currently don't have any active offers.")).toBeNull();

  await press("Try again", "link");
  await screen.findByText("You currently don't have any active offers.");
  // By now the server has said that there are no offers. A later failure leaves that answer
  // standing and shows no error.
  await failToLoad();
  expect(screen.queryByText("We couldn't load your offers")).toBeNull();
});
