const buildOfThisRun = process.env.EXPO_PUBLIC_BUILD_CONFIG;
afterAll(() => {
  process.env.EXPO_PUBLIC_BUILD_CONFIG = buildOfThisRun;
});

/** The services of an app that was built for this environment. */
function openServices(environment: string) {
  process.env.EXPO_PUBLIC_BUILD_CONFIG = JSON.stringify({ APP_ENVIRONMENT: environment });
  jest.resetModules();
  return {
    ...(require("./analytics") as typeof import("./analytics")),
    ...(require("./braze") as typeof import("./braze")),
    ...(require("./crashReports") as typeof import("./crashReports")),
    ...(require("./flags") as typeof import("./flags")),
    ...(require("./payments") as typeof import("./payments")),
    ...(require("./push") as typeof import("./push")),
    ...(require("./recaptcha") as typeof import("./recaptcha")),
    ...(require("./updates/index.web") as typeof import("./updates/index.web")),
  };
}

type Services = ReturnType<typeof openServices>;

const calls: Record<string, (services: Services) => unknown> = {
  mParticle: ({ mParticle }) => mParticle.login({}),
  "Google Analytics": ({ googleAnalytics }) => googleAnalytics.logEvent("purchase"),
  "Facebook app events": ({ facebook }) => facebook.logPurchase(12.5, "AUD"),
  "the engagement service": ({ braze }) => braze.getContentCards(),
  "its messages": ({ brazeStandIn }) => brazeStandIn.showMessage({ title: "Hungry?", message: "" }),
  "the crash reporter": ({ crashReporter }) => crashReporter.setUserId("member-1"),
  "the flag library": ({ flagLibrary }) => flagLibrary.getFeatureFlags(),
  "card encryption": ({ AdyenPayment }) => AdyenPayment.encryptCard("4111", "12", "30", "737", "key"),
  "Google Pay": ({ AdyenGooglePay }) =>
    AdyenGooglePay.supportsGooglePay({
      availableCardTypes: ["VISA"],
      isTestEnvironment: false,
      currencyCode: "AUD",
    }),
  "push messages": ({ pushMessaging }) => pushMessaging.getToken(),
  reCAPTCHA: ({ recaptcha }) => recaptcha.execute("sign_in"),
  "an update": ({ updatesStandIn }) => updatesStandIn.publish(),
};

describe.each(["staging", "production"])("in %s", (environment) => {
  test.each(Object.entries(calls))("nothing plays %s", async (_service, call) => {
    const services = openServices(environment);
    await expect(async () => call(services)).rejects.toThrow(/^This build has no /);
  });
});
