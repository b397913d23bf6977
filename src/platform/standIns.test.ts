const buildOfThisRun = process.env.EXPO_PUBLIC_BUILD_CONFIG;
afterAll(() => {
  process.env.EXPO_PUBLIC_BUILD_CONFIG = buildOfThisRun;
});

/** The services of an app that was built for this environment. */
function openServices(environment: string) {
  process.env.EXPO_PUBLIC_BUILD_CONFIG = JSON.stringify({ APP_ENVIRONMENT: environment });
  // Empties the module registry, so that the requires below run each module again under the config
  // just set. An `import` at the top would have loaded them before it.
  jest.resetModules();
  return {
    ...(require("./analytics/standIn") as typeof import("./analytics/standIn")),
    ...(require("./braze/standIn") as typeof import("./braze/standIn")),
    ...(require("./crashReports/standIn") as typeof import("./crashReports/standIn")),
    ...(require("./flags/standIn") as typeof import("./flags/standIn")),
    ...(require("./payments/standIn") as typeof import("./payments/standIn")),
    ...(require("./push/standIn") as typeof import("./push/standIn")),
    ...(require("./recaptcha/standIn") as typeof import("./recaptcha/standIn")),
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
  "the sending of its reports": ({ crashReporter }) => crashReporter.sendUnsentReports(),
  "the flag library": ({ flagLibrary }) => flagLibrary.getFeatureFlags(),
  "a change of its user": ({ flagLibrary }) => flagLibrary.identify({ email: "mia@example.com" }),
  "card encryption": ({ AdyenPayment }) => AdyenPayment.encryptCard("4111", "12", "30", "737", "key"),
  "Google Pay": ({ AdyenGooglePay }) =>
    AdyenGooglePay.supportsGooglePay({
      availableCardTypes: ["VISA"],
      isTestEnvironment: false,
      currencyCode: "AUD",
    }),
  "push messages": ({ pushMessaging }) => pushMessaging.getToken(),
  // Traced through: `execute` calls `refuseOutsideDevelopment("reCAPTCHA client")`, which throws
  // "This build has no reCAPTCHA client", and the pattern below matches its beginning.
  reCAPTCHA: ({ recaptcha }) => recaptcha.execute("sign_in"),
  "an update": ({ updatesStandIn }) => updatesStandIn.publish(),
};

describe.each(["staging", "production"])("in %s", (environment) => {
  test.each(Object.entries(calls))("nothing plays %s", async (_service, call) => {
    const services = openServices(environment);
    // The async wrapper turns an error thrown at once into a rejection, so plain and
    // promise-returning calls are checked alike.
    await expect(async () => call(services)).rejects.toThrow(/^This build has no /);
  });
});
