import { observer } from "mobx-react-lite";
import type { ReactNode } from "react";
import { View } from "react-native";
import { type Edge, SafeAreaView, useSafeAreaInsets } from "react-native-safe-area-context";
import { FormScrollView } from "@/components/form/FormScrollView";
import { DarkStatusBar } from "@/components/ui/DarkStatusBar";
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
        <OfflineBar marginTop={clearEdges && !clearEdges.includes("top") ? top : 0} />
        <Content {...content} />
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

/** `marginTop` keeps it from under the status bar. */
const OfflineBar = observer(function OfflineBar({ marginTop }: { marginTop: number }) {
  const { ConnectivityStore, MemberStore } = useRootStore();
  if (!ConnectivityStore.offline && !MemberStore.hasNetworkError) return null;
  return (
    // A backdrop that reaches under the status bar would cover it.
    <View className="z-10" style={{ marginTop }}>
      <ErrorBar>We are having trouble connecting...</ErrorBar>
    </View>
  );
});

function Content({
  children,
  scrollable,
  scrollHeader,
  isKeyboardAware = false,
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
        <FormScrollView contentContainerStyle={{ flexGrow: 1, paddingTop }} isKeyboardAware={isKeyboardAware}>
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
