import type { ReactNode } from "react";
import { ActivityIndicator, ScrollView, View } from "react-native";
import { colors } from "@/constants";
import { ChevronPattern } from "./ChevronPattern";
import { ModalWindow } from "./ModalWindow";
import { Pressable } from "./Pressable";
import { Text } from "./Text";

type AlertDialogProps = {
  visible: boolean;
  title?: string | null;
  message?: string | null;
  buttonText?: string | null;
  onButtonPress?: () => void;
  /** Shows a spinner above the title. The button still takes presses. */
  loading?: boolean;
  showChevronPattern?: boolean;
  /** With it, the content stands in the middle of the card. */
  minHeight?: number;
  children?: ReactNode;
  testID?: string;
};

/** Says something that the customer has to deal with first. Only its caller closes it: no tap beside it, no back key. */
export function AlertDialog({
  visible,
  title,
  message,
  buttonText,
  onButtonPress,
  loading = false,
  showChevronPattern = true,
  minHeight,
  children,
  testID,
}: AlertDialogProps) {
  return (
    <ModalWindow name={title || "Notice"} testID={testID} visible={visible}>
      <View className="flex-1 items-center justify-center bg-black/60 px-4">
        <View
          accessibilityRole="alert"
          className="max-h-[90%] w-full max-w-[361px] overflow-hidden rounded-3xl bg-warm-white-2"
          style={{ minHeight }}
        >
          {/* A long message scrolls. A scroll view that may grow would stretch the card to its limit on a phone. */}
          <ScrollView
            alwaysBounceVertical={false}
            contentContainerClassName="items-center gap-4 px-6 pt-8 pb-6"
            keyboardShouldPersistTaps="handled"
            style={{ flexGrow: 0, marginVertical: "auto" }}
          >
            {loading && <ActivityIndicator color={colors.primaryRed} size="large" />}
            {!!title && <Text className="text-center text-xl font-bold leading-tight-1.2">{title}</Text>}
            {!!message && <Text className="text-center text-base leading-[24px]">{message}</Text>}
            {!!children && <View className="w-full items-center">{children}</View>}
            {!!buttonText && (
              <Pressable
                accessibilityLabel={buttonText}
                accessibilityRole="button"
                activeOpacity={0.8}
                className="min-h-14 w-full justify-center rounded-full bg-primary-red px-6"
                onPress={() => onButtonPress?.()}
              >
                <Text className="text-center text-sm font-semibold uppercase tracking-wider text-fresh-white">
                  {buttonText}
                </Text>
              </Pressable>
            )}
          </ScrollView>
          {showChevronPattern && <ChevronPattern />}
        </View>
      </View>
    </ModalWindow>
  );
}
