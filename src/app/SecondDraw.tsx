import { type ReactNode, useState } from "react";
import { ErrorBoundary } from "@/components/ErrorBoundary";
import { logger } from "@/services/logger";
import { useRootStore } from "@/stores/RootStoreContext";

/**
 * Draws the app once more when it fails to draw, without the menu that the device has kept: one that can't be drawn would
 * end every start in a blank page.
 */
export function SecondDraw({ children }: { children: ReactNode }) {
  const Store = useRootStore();
  const [isSecond, setIsSecond] = useState(false);

  function drawAgain(error: unknown): void {
    logger.error("The app could not be drawn", { error });
    Store.MenuStore.dropMenuCache();
    Store.MenuStore.loadMenu();
    setIsSecond(true);
  }

  return (
    <ErrorBoundary
      fallback={(error) => {
        if (isSecond) throw error;
        return null;
      }}
      onError={drawAgain}
      resetKey={isSecond}
    >
      {children}
    </ErrorBoundary>
  );
}
