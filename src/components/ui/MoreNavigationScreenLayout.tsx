import type { ReactNode, Ref } from "react";
import { ActivityIndicator, Platform, type StyleProp, View, type ViewStyle } from "react-native";
import { KeyboardAwareScrollView, type KeyboardAwareScrollViewRef } from "react-native-keyboard-controller";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { colors } from "@/constants";
import { ROOM_ABOVE_FOOTER } from "./ModalSheet/constants";
import { PullToRefresh } from "./PullToRefresh";
import { ScreenHeader, type ScreenHeaderProps } from "./ScreenHeader";

const SPACE_ABOVE_KEYBOARD = 120;

type MoreNavigationScreenLayoutProps = ScreenHeaderProps & {
  children?: ReactNode;
  /** False for content that scrolls by itself. It can't be pulled to refresh then. */
  scrollable?: boolean;
  /** A spinner takes the content's place. Keep it false during a refresh. */
  loading?: boolean;
  refreshing?: boolean;
  onRefresh?: () => void;
  /** Laid over `paddingHorizontal`, `paddingTop` and `paddingBottom` of the content. */
  contentContainerStyle?: StyleProp<ViewStyle>;
  scrollViewRef?: Ref<KeyboardAwareScrollViewRef>;
  /** What a footer covers above the keyboard, on which it rides. */
  footerHeight?: number;
};

/** The frame of the account's pages: a black title bar over a light panel. */
export function MoreNavigationScreenLayout({
  title,
  onBack,
  rightAction,
  testID,
  ...content
}: MoreNavigationScreenLayoutProps) {
  return (
    <View className="flex-1 bg-black" testID={testID}>
      <ScreenHeader
        onBack={onBack}
        rightAction={rightAction}
        testID={testID && `${testID}-header`}
        title={title}
      />
      <View className="flex-1 overflow-hidden rounded-t-3xl bg-warm-white-2">
        <PanelContent {...content} />
      </View>
    </View>
  );
}

function PanelContent({
  children,
  scrollable = true,
  loading = false,
  refreshing = false,
  onRefresh,
  contentContainerStyle,
  scrollViewRef,
  footerHeight = 0,
}: Omit<MoreNavigationScreenLayoutProps, keyof ScreenHeaderProps>) {
  const { bottom } = useSafeAreaInsets();
  const insets = [
    { paddingHorizontal: 16, paddingTop: 32, paddingBottom: bottom + 100 },
    contentContainerStyle,
  ];

  if (loading) {
    return (
      <View className="flex-1 justify-center py-8">
        <ActivityIndicator accessibilityLabel="Loading" color={colors.primaryRed} size="large" />
      </View>
    );
  }
  if (!scrollable) return <View style={[{ flex: 1 }, insets]}>{children}</View>;
  return (
    <KeyboardAwareScrollView
      bottomOffset={Math.max(SPACE_ABOVE_KEYBOARD, footerHeight + ROOM_ABOVE_FOOTER)}
      contentContainerStyle={insets}
      // Android has no "interactive"; with "on-drag" a browser would leave the field at every scroll.
      keyboardDismissMode={Platform.OS === "android" ? "on-drag" : "interactive"}
      keyboardShouldPersistTaps="never"
      ref={scrollViewRef}
      refreshControl={onRefresh && <PullToRefresh onRefresh={() => onRefresh()} refreshing={refreshing} />}
      showsVerticalScrollIndicator={false}
    >
      {children}
    </KeyboardAwareScrollView>
  );
}
