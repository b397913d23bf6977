import { startServer } from "../backend/server";
import { compare } from "./bench";
import { buildPage, mainThreadWork, openBrowser, serve } from "./browser";

/** Long enough for the pictures to arrive and fade in, which is part of the work. Waiting itself costs none. */
const SETTLE_MS = 500;

measureTiles();

async function measureTiles(): Promise<void> {
  const server = await startServer({ print: () => {} });
  const address = await serve(buildPage(server, { root: "bench/TilesPage.tsx" }));
  const browser = await openBrowser();
  const draw = (kind: "product" | "bare") =>
    mainThreadWork(
      browser,
      async (page) => {
        await page.getByText(kind).dispatchEvent("click");
        await page.waitForFunction(() => document.body.textContent?.includes("Dish 200"));
        await page.waitForTimeout(SETTLE_MS);
      },
      async (page) => {
        await page.goto(address);
        await page.getByText(kind).waitFor();
        await page.waitForTimeout(SETTLE_MS);
      },
    );

  compare(
    "main-thread work to draw 200 product tiles, to that of 200 bare touchables with a picture and two texts",
    () => draw("product"),
    () => draw("bare"),
    3,
    (run) => run() as Promise<number>,
  );
}
