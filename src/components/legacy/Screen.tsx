import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { View } from "react-native";
import { type Edge, SafeAreaView, useSafeAreaInsets } from "react-native-safe-area-context";
import { FormScrollView } from "@/components/form/FormScrollView";
import { DarkStatusBar } from "@/components/ui/DarkStatusBar";
import { LostHeightContext } from "@/components/ui/Sheet";
import { useMeasuredHeight } from "@/hooks/useMeasuredHeight";
import { useRootStore } from "@/stores/RootStoreContext";
import { Box } from "./Box";
import { ErrorBar } from "./ErrorBar";
import { PatternBackground } from "./PatternBackground";
import type { Color } from "./resolveStyleProps";
import { ScrollHeaderView } from "./ScrollHeaderView";

type ContentProps = {
  children: ReactNode;
  scrollable?: boolean;
  /** With `scrollable`: fades in above the content as that scrolls. */
  scrollHeader?: ReactNode;
  /** With `scrollable` and no `scrollHeader`: keeps the focused field above the keyboard. */
  isKeyboardAware?: boolean;
  /** With that: of a footer that rides on the keyboard, as it is measured. */
  footerHeight?: number;
  backgroundColor?: Color;
  /** The pattern takes the place of `backgroundColor`, and of `edges`: it runs under the status bar. */
  showPatternBackground?: boolean;
};

type ScreenProps = ContentProps & {
  /** The content stays clear of what the device draws at these edges. */
  edges?: Edge[];
  /** With the pattern: the content stays clear of the bottom edge too. */
  escapeBottomSafeArea?: boolean;
  statusBarBackgroundColour?: Color;
  footer?: ReactNode;
};

/** The frame of an older screen: it tells the customer when the server can't be reached. */
export function Screen({
  edges,
  escapeBottomSafeArea,
  statusBarBackgroundColour = "white",
  footer,
  ...content
}: ScreenProps) {
  const { top } = useSafeAreaInsets();
  const patternEdges: Edge[] = escapeBottomSafeArea ? ["left", "right", "bottom"] : ["left", "right"];
  const clearEdges = content.showPatternBackground ? patternEdges : edges;
  return (
    <View className="flex-1 bg-white">
      {statusBarBackgroundColour === "white" && <DarkStatusBar />}
      {content.showPatternBackground && <PatternBackground />}
      <SafeAreaView edges={clearEdges} style={{ flex: 1 }}>
        <UnderOfflineBar marginTop={clearEdges && !clearEdges.includes("top") ? top : 0}>
          <Content {...content} />
        </UnderOfflineBar>
        {footer}
      </SafeAreaView>
      <Box
        bg={statusBarBackgroundColour}
        className="absolute top-0 z-[100] w-full opacity-80"
        height={top}
        style={{ pointerEvents: "none" }}
      />
    </View>
  );
}

type UnderOfflineBarProps = {
  /** Keeps the bar from under the status bar. */
  marginTop: number;
  children: ReactNode;
};

const UnderOfflineBar = observer(function UnderOfflineBar({ marginTop, children }: UnderOfflineBarProps) {
  const { ConnectivityStore, MemberStore } = useRootStore();
  const [barHeight, measureBar] = useMeasuredHeight();
  const isOffline = ConnectivityStore.offline || MemberStore.hasNetworkError;
  return (
    <LostHeightContext value={isOffline ? barHeight : 0}>
      {isOffline && (
        // A backdrop that reaches under the status bar would cover it.
        <View className="z-10" onLayout={measureBar} style={{ marginTop }}>
          <ErrorBar>We are having trouble connecting...</ErrorBar>
        </View>
      )}
      {children}
    </LostHeightContext>
  );
});

function Content({
  children,
  scrollable,
  scrollHeader,
  isKeyboardAware = false,
  footerHeight,
  backgroundColor = "white",
  showPatternBackground,
}: ContentProps) {
  const { top } = useSafeAreaInsets();
  if (scrollable && scrollHeader) {
    return (
      <ScrollHeaderView escapeTopSafeArea hasActionButtonTray scrollHeader={scrollHeader}>
        {children}
      </ScrollHeaderView>
    );
  }

  const paddingTop = showPatternBackground ? top : 0;
  return (
    <Box bg={showPatternBackground ? "transparent" : backgroundColor} flex={1}>
      {scrollable ? (
        <FormScrollView
          contentContainerStyle={{ flexGrow: 1, paddingTop }}
          footerHeight={footerHeight}
          isKeyboardAware={isKeyboardAware}
        >
          <View className="grow">{children}</View>
        </FormScrollView>
      ) : (
        <View className="flex-1" style={{ paddingTop }}>
          {children}
        </View>
      )}
    </Box>
  );
}
