import type { ReactNode } from "react";
import { View } from "react-native";

export type LayerProps = {
  isCovered: boolean;
  /** It has just been opened over the others, and the keyboard's focus moves into it. */
  takesFocus?: boolean;
  /** What a browser's screen reader calls it. */
  name?: string;
  children: ReactNode;
};

/** One of the things that lie over each other: the app, a tab, a sheet. A covered one can't be read or pressed. */
export function Layer({ isCovered, children }: LayerProps) {
  return (
    <View
      aria-hidden={isCovered}
      className="absolute inset-0"
      // Else Android has this view only while it is covered, and takes down every screen in it to move them in and out.
      collapsable={false}
      importantForAccessibility={isCovered ? "no-hide-descendants" : "auto"}
      pointerEvents="box-none"
    >
      {children}
    </View>
  );
}
