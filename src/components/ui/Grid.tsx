/*
 * Lays its children out in a row that wraps, and hands `style` and `testID` on to the view.
 */
import type { ReactNode } from "react";
import { View, type ViewProps } from "react-native";

type GridProps = Pick<ViewProps, "style" | "testID"> & { children: ReactNode };

export function Grid({ children, ...props }: GridProps) {
  return (
    <View className="container flex-row flex-wrap gap-x-4 gap-y-10" {...props}>
      {children}
    </View>
  );
}
