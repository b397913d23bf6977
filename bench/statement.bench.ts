import { startServer } from "../backend/server";
import { findMia } from "../e2e/steps";
import { startSession } from "../testing/startSession";
import { compare } from "./bench";
import { buildPage, mainThreadWork, openBrowser, serve } from "./browser";

/** Long enough for the list to draw the rows around the screen, which is part of the work. */
const SETTLE_MS = 1000;

measureStatement();

async function measureStatement(): Promise<void> {
  const server = await startServer({ print: () => {} });
  const address = await serve(buildPage(server));
  const browser = await openBrowser();
  const mia = findMia(server);
  mia.orders = [];

  function openStatement(rowCount: number): Promise<number> {
    mia.claimedReceipts = Array.from({ length: rowCount }, (_, row) => aRow(row));
    return mainThreadWork(
      browser,
      async (page) => {
        await page.getByTestId("zesta-perks-tile-point-activity").dispatchEvent("click");
        await page.waitForFunction(() => document.querySelector('[data-testid^="transaction-"]'));
        await page.waitForTimeout(SETTLE_MS);
      },
      async (page) => {
        await page.addInitScript(
          (session) => {
            for (const [key, value] of session) localStorage.setItem(key, value);
          },
          startSession(server, "mia@example.com"),
        );
        await page.goto(address);
        await page.getByRole("tab", { name: "Perks" }).click();
        await page.getByText("You’ve saved").waitFor();
        await page.waitForTimeout(SETTLE_MS);
      },
    );
  }

  compare(
    "main-thread work to open a statement of 1,000 rows, to that of one with 20",
    () => openStatement(1000),
    () => openStatement(20),
    2,
    (run) => run() as Promise<number>,
  );
}

function aRow(row: number) {
  return {
    id: `${row}`,
    date: new Date(Date.UTC(2026, 0, 1) - row * 3_600_000).toISOString(),
    description: "Purchase",
    restaurantId: "274",
    price: 12_50,
    points: 1.25,
    isPending: false,
    transactionItems: [],
  };
}
