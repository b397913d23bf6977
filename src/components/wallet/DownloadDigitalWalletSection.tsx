/*
 * Shows a heading and a text, and under them an alert, a spinner or the download button, depending
 * on how far the pass has come. DownloadButton gets the pass through useDigitalWallet when it is
 * drawn, not when it is pressed, and a press hands that pass to addToWallet.
 */
import { observer } from "mobx-react-lite";
import { ActivityIndicator, View } from "react-native";
import { Alert } from "@/components/legacy/Alert";
import { Button } from "@/components/ui/Button";
import { Text } from "@/components/ui/Text";
import { TextLink } from "@/components/ui/TextLink";
import { ALERT_TYPES, colors } from "@/constants";
import { useDigitalWallet } from "@/stores/member/useDigitalWallet";
import { addToWallet } from "./addToWallet";
import { getDavireWalletType } from "./getDavireWalletType";

/** Offers a member their card for the phone's wallet. Whoever draws it asks the flag and the device first. */
export function DownloadDigitalWalletSection() {
  return (
    <View className="w-full gap-2">
      <Text accessibilityRole="header" className="text-center text-lg font-semibold leading-tight-1.2">
        Download Digital Wallet
      </Text>
      <Text className="text-center text-base leading-relaxed-1.5">
        Getting your points is now easier. Add your loyalty card to your digital wallet now.
      </Text>
      {/* As high as the button, so that nothing moves when the pass comes. */}
      <View className="mt-2 min-h-14 justify-center">
        <DownloadButton />
      </View>
    </View>
  );
}

/**
 * The observer wraps this part alone, so a change in what it observes doesn't draw the texts
 * around it again.
 */
const DownloadButton = observer(function DownloadButton() {
  const { digitalWallet, error, retry } = useDigitalWallet({ davireWalletType: getDavireWalletType() });

  // Asked before the missing pass: a failed request may leave none, and the spinner would then
  // hide the error and the way to try again.
  if (error) {
    return (
      <View className="gap-2">
        <Alert
          text="There seems to be a problem loading your wallet. Please contact Ardel's customer support."
          type={ALERT_TYPES.ERROR}
        />
        <View className="items-center">
          <TextLink onPress={retry}>Try again</TextLink>
        </View>
      </View>
    );
  }
  if (!digitalWallet) {
    return (
      <ActivityIndicator accessibilityLabel="Loading your card" color={colors.primaryRed} size="small" />
    );
  }
  // The pass is there by now, so a press has no request to wait for.
  return (
    <Button fullWidth onPress={() => addToWallet(digitalWallet)}>
      Download
    </Button>
  );
});
