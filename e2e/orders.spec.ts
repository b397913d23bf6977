import { expect, type Page, type WebSocket } from "@playwright/test";
import type { LocalServer } from "../backend/server";
import {
  addProduct,
  chooseRestaurant,
  findMia,
  heading,
  openAsMember,
  openOrderSettings,
  press,
  pressTab,
  saveOrderSettings,
} from "./steps";
import { test } from "./test";

/** A socket that is still opening would miss the order's next step. */
async function waitUntilOpen(socket: WebSocket, server: LocalServer): Promise<void> {
  await expect(async () => {
    const heard = socket.waitForEvent("framereceived", { timeout: 500 });
    server.tracking.send(findMia(server).id, {
      websocketEventType: "ORDER_STATUS_UPDATE",
      status: "ACCEPTED",
    });
    await heard;
  }).toPass();
}

async function chooseDelivery(page: Page): Promise<void> {
  await openOrderSettings(page);
  await press(page, "Delivery");
  await expect(page.getByText(/Estimated delivery in/)).toBeVisible();
  await saveOrderSettings(page);
}

async function payForTwoBurgers(page: Page): Promise<void> {
  await addProduct(page, "Classic Burger", ["Chicken Breast", "Hot"]);
  await addProduct(page, "Classic Burger", ["Chicken Breast", "Mild"]);
  await press(page, /View Order/);
  await press(page, "Continue to checkout");
  await press(page, "Checkout");
  await page.getByRole("radio", { name: "Ending 1111" }).click();
  await press(page, "Confirm");
}

test("a delivery is followed from the payment to the door", async ({ page, server }) => {
  test.slow();
  // The server's clock stands, so that the order moves only when the test says so.
  const paidAt = Date.parse("2026-03-11T12:00:00+11:00");
  const setSecondsAfterPayment = (seconds: number) => server.setClock(new Date(paidAt + seconds * 1000));
  setSecondsAfterPayment(0);
  server.world.flags["improved-order-confirmation-flow"] = false;
  const logs: string[] = [];
  page.on("console", (message) => logs.push(message.text()));

  await openAsMember(page, server);
  await chooseDelivery(page);
  await payForTwoBurgers(page);
  await expect(heading(page, "Get excited")).toBeVisible();
  await press(page, "Track your order");
  await expect(page.frameLocator("iframe").getByRole("heading")).toHaveText("Looking for a driver");
  await press(page, "Back");

  await test.step("on the courier's page", async () => {
    await expect(page.getByRole("tab", { name: "Order" })).toHaveText("1Order");
    await pressTab(page, "Order");
    await expect(page.getByTestId("orders-screen")).toContainText(/Delivery order #[0-9A-F]{4}/);
    await press(page, "Track");
    const headline = page.frameLocator("iframe").getByRole("heading");
    await expect(headline).toHaveText("Looking for a driver");
    setSecondsAfterPayment(20);
    await expect(headline).toHaveText("Your order is being prepared");
    await page.goBack();
    await expect(heading(page, "Active orders")).toBeVisible();
  });

  await test.step("on the status screen, which a push message opens", async () => {
    await pressTab(page, "Home");
    const opening = page.waitForEvent("websocket", (socket) => socket.url().includes("/tracking"));
    await page.evaluate(`standIns.push.open({ data: { route: "OrderSummary" } })`);
    const socket = await opening;
    await expect(page.getByText("Preparing your order …")).toBeVisible();
    await waitUntilOpen(socket, server);
    setSecondsAfterPayment(80);
    await expect(page.getByText("On their way to meet you")).toBeVisible();
    setSecondsAfterPayment(140);
    await expect(heading(page, "Your order was delivered")).toBeVisible();

    await press(page, "Close");
    await expect(page.getByText("Your order has been delivered!")).toBeVisible();
    await press(page, "Close");
    await expect(heading(page, "Active orders")).toBeVisible();
    await expect.poll(() => socket.isClosed()).toBe(true);
    expect(logs.join()).not.toContain(new URL(socket.url()).searchParams.get("token"));
  });
});

test("after a reload while paying, the order is listed, and can be ordered again once it is served", async ({
  page,
  server,
}) => {
  test.slow();
  await openAsMember(page, server);
  await chooseRestaurant(page);
  const answer = server.holdNext("CreateOrder");
  await payForTwoBurgers(page);
  await answer.asked;
  await page.reload();
  answer.release();

  await expect(page.getByText("Your order was placed")).toBeVisible();
  await press(page, "OK");
  await pressTab(page, "Orders");
  const [order] = findMia(server).orders;
  await expect(page.getByTestId(`active-order-${order?.id}`)).toContainText(/Pick up 11 Mar 2026 at/);

  server.setClock(new Date("2026-03-11T13:00:00+11:00"));
  await expect.poll(() => order?.status).toBe("SERVED_BY_KITCHEN");
  await page.reload();
  await pressTab(page, "Orders");
  const card = page.getByTestId(`past-order-${order?.id}`);
  await card.getByRole("link", { name: "Order details" }).click();
  await expect(card).toContainText("Total$25.90");
  await expect(page.getByText("Showing latest 5 orders")).toBeVisible();

  await card.getByRole("button", { name: "Reorder" }).click();
  await expect(page.getByTestId("cart-totals")).toContainText("$25.90");
});
