/*
 * Checks what the root store does with its real environment: how it reports wallets, that it
 * starts loading unasked, and that closing it aborts open requests. Each test opens an app of its
 * own and looks at the environment, the test server or the spied fetch.
 */
import { getEnv } from "mobx-state-tree";
import { AdyenGooglePay } from "@/platform/payments/standIn";
import type { StoreEnvironment } from "@/stores/environment";
import { openTestApp } from "../../testing/openTestApp";

test("PayPal stays on offer when the device can't tell what wallets it has", async () => {
  const { stores } = await openTestApp();
  const { checkPlatformSpecificPaymentMethods } = getEnv<StoreEnvironment>(stores);
  const cardTypes = { availableCreditCardTypes: ["visa"], availableCreditCardTypesForGooglePay: ["VISA"] };
  expect(await checkPlatformSpecificPaymentMethods(cardTypes)).toEqual({
    applePay: false,
    googlePay: true,
    paypal: true,
  });

  // One failed wallet check loses both wallet answers: the keys are absent, not false, while
  // PayPal stays.
  const supportsGooglePay = jest.spyOn(AdyenGooglePay, "supportsGooglePay");
  supportsGooglePay.mockRejectedValueOnce(new Error("No wallet module"));
  expect(await checkPlatformSpecificPaymentMethods(cardTypes)).toEqual({ paypal: true });
});

test("the stores begin their work before anybody reads them", async () => {
  const { server } = await openTestApp();
  // The menu request may have arrived already or still be on its way. Only in the second case is
  // there something to wait for.
  if (server.received("getMenu").length === 0) await server.holdNext("getMenu").asked;
  expect(server.received("getMenu")).toMatchObject([{ orderType: "PICK_UP", restaurantId: "274" }]);
});

test("a closed app ends the requests that are on their way", async () => {
  const { server, stores } = await openTestApp();
  const answer = server.holdNext("getRestaurants");
  const fetch = jest.spyOn(globalThis, "fetch");
  stores.RestaurantStore.loadRestaurants();
  await answer.asked;
  const [, request] =
    fetch.mock.calls.find(([, sent]) => String(sent?.body).includes("getRestaurants")) ?? [];
  expect(request?.signal?.aborted).toBe(false);

  // Opening another test app closes the one before it, which aborts the signal its requests carry.
  await openTestApp();

  expect(request?.signal?.aborted).toBe(true);
});
