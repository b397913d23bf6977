/*
 * Evaluates the app's config under changed environment variables and checks its `updates` section:
 * turned off without them, tied to the certificate with both, and an error when one of the two is
 * lacking.
 */
import getAppConfig from "../../../app.config";

function getUpdates(environment: Partial<NodeJS.ProcessEnv>) {
  // Replaces the whole environment with a changed copy, which `restoreAllMocks` undoes after each
  // test.
  jest.replaceProperty(process, "env", { ...process.env, ...environment });
  return getAppConfig({ config: {}, projectRoot: "", staticConfigPath: null, packageJsonPath: null }).updates;
}

afterEach(() => jest.restoreAllMocks());

// Any file serves as the certificate.
const signedUpdates = { UPDATES_URL: "https://updates.ardel.example", UPDATES_CERTIFICATE: "app.json" };

test("only a build with the signer's certificate takes updates, and checks them with it", () => {
  expect(getUpdates({})).toEqual({ enabled: false });
  expect(getUpdates(signedUpdates)).toMatchObject({ codeSigningCertificate: "app.json" });
});

test.each(["UPDATES_URL", "UPDATES_CERTIFICATE"])("updates that lack %s stop the build", (missing) => {
  expect(() => getUpdates({ ...signedUpdates, [missing]: "" })).toThrow(`needs ${missing} beside it`);
});
