/*
 * Shows a full-screen prompt to update the app, with the web site as a second way out. The text
 * comes from the same feature flag that holds the minimum version, or else from the default below.
 * Both buttons look up their address in the config when pressed and open it outside the app.
 */
import { observer } from "mobx-react-lite";
import { FullscreenPrompt } from "@/components/ui/FullscreenPrompt";
import { Text } from "@/components/ui/Text";
import { PLAY_STORE_URLS } from "@/constants";
import { getConfig } from "@/services/config";
import { openOutside } from "@/services/links";
import { useFeature } from "@/stores/flags/useFeature";

/** Takes the place of an app that is too old to order with. */
export const ForceUpdateScreen = observer(function ForceUpdateScreen() {
  const minimum = useFeature("minimum-app-version");
  const bodyText = minimum ? minimum.bodyText : null;

  return (
    <FullscreenPrompt
      body={bodyText ?? <DefaultBodyText />}
      isAnimated={false}
      lines={["New look,", "same flavour."]}
      primaryAction={{ label: "Update app", onPress: handleUpdatePress }}
      secondaryAction={{ label: "Continue to mobile menu", onPress: handleMenuPress }}
    />
  );
});

function DefaultBodyText() {
  return (
    <Text className="text-center text-base leading-normal-1.5 text-fresh-white">
      We've added a few tasty improvements to your app experience,{" "}
      <Text className="font-semibold">update the app now</Text> to check 'em out. Can't update right now? You
      can still browse the menu online.
    </Text>
  );
}

function handleUpdatePress() {
  // Any country code other than "NZ" leads to the Australian store page.
  openOutside(getConfig().COUNTRY_CODE === "NZ" ? PLAY_STORE_URLS.NZ : PLAY_STORE_URLS.AU);
}

function handleMenuPress() {
  const { DAVIRE_WEB_URL } = getConfig();
  // With no web address in the config, the press does nothing.
  if (DAVIRE_WEB_URL) openOutside(DAVIRE_WEB_URL);
}
