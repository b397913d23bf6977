import { createContext } from "react";
import type { ScreenProps } from "@/navigation/routes";

export type ModalCallbacks = {
  /** Closes the sheet, as the guest's own dismissal. */
  onClose(): void;
  showUpsellSheet(): void;
  showOrderSettings(): void;
  /** Of the navigator that shows the sheet: it reaches the routes outside. */
  parentNavigation: Pick<ScreenProps<"CartSheet">["navigation"], "addListener" | "isFocused" | "navigate">;
};

/** What the cart sheet does for the screens inside it. A screen that is shown elsewhere gets nothing. */
export const ModalCallbacksContext = createContext<ModalCallbacks | undefined>(undefined);
