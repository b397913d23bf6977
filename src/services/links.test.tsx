import { Linking } from "react-native";
import { openHelpDesk, openUrl } from "./links";

const openURL = jest.spyOn(Linking, "openURL");
beforeEach(() => openURL.mockReset());

test.each(["https://ardel.example/data:1", "tel:+61400000000", "mailto:care@ardel.example"])(
  "%s is handed to the device",
  async (url) => {
    await openUrl(url);
    expect(openURL).toHaveBeenCalledWith(url);
  },
);

test.each([
  { typed: " https://ardel.example/new", url: "https://ardel.example/new" },
  { typed: "www.ardel.example", url: "https://www.ardel.example" },
  { typed: "ardel.example:8080/new", url: "https://ardel.example:8080/new" },
])("$typed opens $url", async ({ typed, url }) => {
  await openUrl(typed);
  expect(openURL).toHaveBeenCalledWith(url);
});

test.each(["javascript:alert(1)", " Java\tScript:alert(1)", "data:text/html,<p>"])(
  "%j is refused",
  async (url) => {
    await expect(openUrl(url)).rejects.toThrow("is not opened");
    expect(openURL).not.toHaveBeenCalled();
  },
);

test.each([
  { market: "au", opened: "https://help.example/requests" },
  { market: "nz", opened: expect.stringMatching(/\/help\/contact$/) },
] as const)("whoever asks for help in $market is led to their own help desk", ({ market, opened }) => {
  openHelpDesk(market, "https://help.example/requests");
  expect(openURL).toHaveBeenCalledWith(opened);
});
