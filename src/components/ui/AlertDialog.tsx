import type { ReactNode } from "react";
import { ActivityIndicator, View } from "react-native";
import { ButtonBase } from "./ButtonBase";
import { ChevronPattern } from "./ChevronPattern";
import { ModalWindow } from "./ModalWindow";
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
    <ModalWindow testID={testID} visible={visible}>
      <View className="flex-1 items-center justify-center bg-black/60 px-4">
        <View
          accessibilityRole="alert"
          className="w-full max-w-[361px] overflow-hidden rounded-3xl bg-warm-white-2"
          style={{ minHeight }}
        >
          <View className={`items-center gap-4 px-6 pt-8 pb-6 ${minHeight ? "flex-1 justify-center" : ""}`}>
            {loading && <ActivityIndicator color="#E81313" size="large" />}
            {!!title && <Text className="text-center text-xl font-bold leading-tight-1.2">{title}</Text>}
            {!!message && <Text className="text-center text-base leading-[24px]">{message}</Text>}
            {children && <View className="w-full items-center">{children}</View>}
            {!!buttonText && (
              <ButtonBase className="justify-center" fullWidth onPress={() => onButtonPress?.()}>
                <Text className="text-center text-sm font-semibold uppercase tracking-wider text-fresh-white">
                  {buttonText}
                </Text>
              </ButtonBase>
            )}
          </View>
          {showChevronPattern && <ChevronPattern />}
        </View>
      </View>
    </ModalWindow>
  );
}
