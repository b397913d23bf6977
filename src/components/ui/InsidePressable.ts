import { createContext } from "react";

/** Whether something around takes presses as a whole. A screen reader stops there once, not at each icon in it too. */
export const InsidePressable = createContext(false);
