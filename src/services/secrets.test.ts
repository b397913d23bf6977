import { inspect } from "node:util";
import { crashReportStandIn } from "@/platform/crashReports/standIn";
import { pushMessaging } from "@/platform/push/standIn";
import { openTestCheckout } from "../../testing/openTestCheckout";
import { analytics } from "./analytics";
import { Auth } from "./auth";
import { crashlytics } from "./crashlytics";
import { initializeLogger, watchLog } from "./logger";
import { processToken } from "./messaging";

/** Collects what the app writes for others to read: the log, the console, analytics and crash reports. */
function watchReports() {
  const written: unknown[] = [];
  const write = (...report: unknown[]) => void written.push(report);
  watchLog(write);
  for (const level of ["error", "warn", "info", "log"] as const) {
    jest.spyOn(console, level).mockImplementation(write);
  }
  jest.spyOn(analytics, "track").mockImplementation(write);
  return () => inspect([written, crashReportStandIn], { depth: null, maxArrayLength: null });
}

test("nothing that is written about signing in, paying and push messages tells a secret", async () => {
  const readReports = watchReports();
  // It asks for a payment step.
  const card = "4333 3333 3333 3339";
  const { answerStep, CartStore, OrderStore, server, stores, submit } = await openTestCheckout({ card });
  initializeLogger();
  // With her session on the device, no password would be sent.
  await Auth.signOut();

  const token = "dev-recaptcha:sign_in:1";
  const passwords = ["Mia-guesses-9", "Mia-eats-1"] as const;
  const signIn = (password: string) =>
    stores.AuthStore.signIn({ email: "mia@example.com", password, token, useEnterprise: true });
  await expect(signIn(passwords[0])).rejects.toThrow();
  await signIn(passwords[1]);
  const session = await Auth.currentSession();

  const pushAddress = await pushMessaging.getToken();
  server.answerNext("addFcmToken", { errors: [{ message: "Down" }] });
  expect(await processToken(pushAddress)).toBe(false);
  expect(await processToken(pushAddress)).toBe(true);

  const { creditCard } = CartStore.payment;
  server.answerNext("CreateOrder", { errors: [{ message: "Down" }] });
  await submit();
  await submit();
  await crashlytics.setCurrentCart(CartStore, stores.RestaurantStore);
  await answerStep("Approve");
  stores.OrderConfirmationState.firePurchaseEvent();
  expect(OrderStore.status).toBe("SUBMITTED");

  const reports = readReports();
  for (const report of ["CartStore createOrder failed", "fcm token", "Order Completed", "cart.cartId"]) {
    expect(reports).toContain(report);
  }
  const secrets = [
    ...passwords,
    token,
    session.getIdToken().getJwtToken(),
    session.getAccessToken().getJwtToken(),
    pushAddress,
    card,
    card.replaceAll(" ", ""),
    creditCard?.encryptedCardNumber,
    creditCard?.encryptedSecurityCode,
  ];
  expect(secrets.filter((secret) => !secret || reports.includes(secret))).toEqual([]);
});
