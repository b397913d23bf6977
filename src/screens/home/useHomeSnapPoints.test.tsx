import { renderHook } from "@testing-library/react-native";
import type { ReactNode } from "react";
import { Dimensions } from "react-native";
import { SafeAreaInsetsContext } from "react-native-safe-area-context";
import { LostHeightContext } from "@/components/ui/Sheet";
import { useHomeSnapPoints } from "./useHomeSnapPoints";

const NO_INSETS = { top: 0, right: 0, bottom: 0, left: 0 };

test.each([
  { phone: "a small phone shows its first heading", width: 360, height: 640, sheetHeight: 90 },
  { phone: "a large phone leaves the hero whole", width: 390, height: 844, sheetHeight: 214.3 },
])(
  "under the bar that tells of a lost connection, the sheet on $phone",
  async ({ width, height, sheetHeight }) => {
    Dimensions.set({ window: { width, height, scale: 1, fontScale: 1 } });
    const { result } = await renderHook(() => useHomeSnapPoints({ hasRecentOrders: false }), {
      wrapper: ({ children }: { children: ReactNode }) => (
        <SafeAreaInsetsContext value={NO_INSETS}>
          <LostHeightContext value={40}>{children}</LostHeightContext>
        </SafeAreaInsetsContext>
      ),
    });
    expect(result.current[0] - 40).toBeCloseTo(sheetHeight);
  },
);
