import { ScrollView, View } from "react-native";
import { ModalWindow } from "./ModalWindow";
import { Pressable } from "./Pressable";
import { Text } from "./Text";

type SurpriseThresholdLostModalProps = {
  isOpen: boolean;
  title: string;
  message: string;
  ctaLabel: string;
  /** The button was pressed. Nothing else closes the notice. */
  onClose: () => void;
  testID?: string;
};

/** Tells that the order no longer earns the gift that was chosen. */
export function SurpriseThresholdLostModal({
  isOpen,
  title,
  message,
  ctaLabel,
  onClose,
  testID,
}: SurpriseThresholdLostModalProps) {
  if (!isOpen) return null;
  return (
    <ModalWindow name={title || "Your free gift"} testID={testID} visible>
      <View className="flex-1 items-center justify-center bg-black/60 px-4 py-12">
        <View
          accessibilityRole="alert"
          className="w-full max-w-[361px] shrink gap-6 rounded-3xl bg-warm-white-2 p-8"
        >
          {/* However long the campaign's text, the only way out stays on the screen. */}
          <ScrollView className="grow-0" contentContainerClassName="gap-3">
            {!!title && <Text className="text-center text-xl font-bold leading-tight-1.2">{title}</Text>}
            {!!message && <Text className="text-center text-base leading-[24px]">{message}</Text>}
          </ScrollView>
          <Pressable
            accessibilityLabel={ctaLabel}
            accessibilityRole="button"
            activeOpacity={0.8}
            className="min-h-14 justify-center rounded-full bg-primary-red px-6"
            onPress={onClose}
            testID={testID && `${testID}-cta`}
          >
            <Text className="text-center text-sm font-semibold uppercase tracking-wider text-fresh-white">
              {ctaLabel}
            </Text>
          </Pressable>
        </View>
      </View>
    </ModalWindow>
  );
}
