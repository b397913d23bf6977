/*
 * Draws the section for a signed-in member and checks where each kind of pass goes, and what is
 * shown when there is none to use. openSection can set the server's next answer to the pass
 * request; without one, the test server gives its own Google pass, whose link is on its own
 * address.
 */
import { screen } from "@testing-library/react-native";
import { Linking } from "react-native";
import { passKit } from "@/platform/passKit";
import { openTestApp } from "../../../testing/openTestApp";
import { drawWithStores } from "../../../testing/openTestScreens";
import { button, press } from "../../../testing/steps";
import { DownloadDigitalWalletSection } from "./DownloadDigitalWalletSection";

const answerWith = (pass: object | null) => ({ data: { digitalWallet: { pass } } });

async function openSection(answer?: object) {
  const { server, stores } = await openTestApp({ member: "mia@example.com" });
  // Has to come before the drawing, which is what sets off the request.
  if (answer) server.answerNext("getWalletPass", answer);
  await drawWithStores(stores, <DownloadDigitalWalletSection />);
  return server;
}

test("a Google pass is opened by its link", async () => {
  const server = await openSection();
  await press("Download");
  expect(Linking.openURL).toHaveBeenLastCalledWith(`${server.address}/site/wallet-pass`);
});

test("an Apple pass is handed to the wallet, and the button outlasts a refusal", async () => {
  const addPass = jest.spyOn(passKit, "addPass");
  // The encodedPkPass key is what makes addToWallet choose the wallet over a link.
  await openSection(answerWith({ __typename: "ApplePass", encodedPkPass: "UEs=" }));
  await press("Download");
  expect(addPass).toHaveBeenCalledWith("UEs=");
  expect(button("Download")).toBeEnabled();
});

// Only the first is an error from the server. The other two answer properly but hold nothing to
// hand over, and must end in the same alert.
test.each([
  { what: "a refusal", answer: { errors: [{ message: "Down" }] } },
  { what: "a pass without a link", answer: answerWith({ __typename: "GooglePass", redirectUrl: "" }) },
  { what: "a pass without a file", answer: answerWith({ __typename: "ApplePass", encodedPkPass: null }) },
])("after $what an alert stands in the button's place", async ({ answer }) => {
  await openSection(answer);
  await screen.findByText(/^There seems to be a problem loading your wallet/);
  expect(screen.queryByRole("button")).toBeNull();
});
