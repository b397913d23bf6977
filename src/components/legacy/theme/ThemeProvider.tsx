import { createContext, type ReactNode, useContext } from "react";
import { theme as appTheme, type Theme } from "./theme";

// With a default, as a portal draws its content outside the provider.
const ThemeContext = createContext(appTheme);

export function ThemeProvider({ theme, children }: { theme: Theme; children: ReactNode }) {
  return <ThemeContext value={theme}>{children}</ThemeContext>;
}

export function useTheme(): Theme {
  return useContext(ThemeContext);
}
