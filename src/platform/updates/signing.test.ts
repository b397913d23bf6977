import getAppConfig from "../../../app.config";

const getUpdates = () =>
  getAppConfig({ config: {}, projectRoot: "", staticConfigPath: null, packageJsonPath: null }).updates;

afterEach(() => {
  delete process.env.UPDATES_CERTIFICATE;
});

test("only a build with the signer's certificate takes updates, and checks them with it", () => {
  expect(getUpdates()).toEqual({ enabled: false });

  process.env.UPDATES_CERTIFICATE = "signer.pem";
  expect(getUpdates()).toMatchObject({ codeSigningCertificate: "signer.pem" });
});
