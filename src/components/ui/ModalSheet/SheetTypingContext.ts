import { createContext } from "react";

/** How a text field tells the popup around it that typing begins. */
export const SheetTypingContext = createContext<(() => void) | null>(null);
