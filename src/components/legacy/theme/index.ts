export { colors } from "@/constants";
export { newVITypography } from "./newVITypography";
export { ThemeProvider, useTheme } from "./ThemeProvider";
export { type Theme, theme } from "./theme";
