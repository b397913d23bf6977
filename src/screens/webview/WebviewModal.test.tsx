/*
 * Opens the modal on a chosen address, inside the providers that it needs. The cases then check
 * which addresses get a page, which links in that page are handed to the phone, and that Back
 * leaves the screen. `openAddress` sets everything up anew and returns the `goBack` mock, the one
 * part of navigation that it supplies.
 */
import { render, screen } from "@testing-library/react-native";
import { Linking } from "react-native";
import { SafeAreaProvider } from "react-native-safe-area-context";
import type { ScreenProps } from "@/navigation/routes";
import { RootStoreProvider } from "@/stores/RootStoreContext";
import { openTestApp } from "../../../testing/openTestApp";
import { press } from "../../../testing/steps";
import { WebviewModal } from "./WebviewModal";

/**
 * Nothing measures the screen in a test, and the safe area provider shows its children only once
 * it has measurements.
 */
const phone = {
  frame: { x: 0, y: 0, width: 412, height: 915 },
  insets: { top: 24, right: 0, bottom: 16, left: 0 },
};

async function openAddress(url: string) {
  const { stores } = await openTestApp();
  const goBack = jest.fn();
  const props = {
    navigation: { goBack },
    route: { params: { url } },
  } as unknown as ScreenProps<"WebviewModal">;
  await render(
    <SafeAreaProvider initialMetrics={phone}>
      <RootStoreProvider value={stores}>
        <WebviewModal {...props} />
      </RootStoreProvider>
    </SafeAreaProvider>,
  );
  return { goBack };
}

// The fourth address has a web address inside it, which must not count: the scheme has to stand at
// the very start.
test.each([
  { url: "https://example.com/track/1", isLoaded: true },
  { url: "HTTP://example.com", isLoaded: true },
  { url: "javascript:alert(1)", isLoaded: false },
  { url: " javascript:alert('https://example.com')", isLoaded: false },
  { url: "file:///data/data/app.ardel.ordering", isLoaded: false },
])("$url is loaded: $isLoaded", async ({ url, isLoaded }) => {
  await openAddress(url);
  // The address is sought in the tree's JSON. One with a double quote or a backslash would be
  // escaped there and not be found.
  expect(JSON.stringify(screen.toJSON()).includes(url)).toBe(isLoaded);
});

test.each([
  { url: "https://example.com/track/2", opensOutside: false },
  { url: "about:srcdoc", opensOutside: false },
  { url: "tel:0412345678", opensOutside: true },
])("a page's link to $url opens outside the app: $opensOutside", async ({ url, opensOutside }) => {
  const open = jest.spyOn(Linking, "openURL").mockResolvedValue(true);
  await openAddress("https://example.com/track/1");
  const [page] = screen.container.queryAll(({ type }) => type === "WebView");

  // Called by hand, as the native view would before it loads a link; false stops the load.
  expect(page?.props.onShouldStartLoadWithRequest({ url })).toBe(!opensOutside);
  expect(open.mock.calls).toEqual(opensOutside ? [[url]] : []);
});

test("the back button returns to the screen before", async () => {
  const { goBack } = await openAddress("https://example.com");
  await press("Back");
  expect(goBack).toHaveBeenCalledTimes(1);
});
