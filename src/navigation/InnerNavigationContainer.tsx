import { DefaultTheme, NavigationContainer, NavigationIndependentTree } from "@react-navigation/native";
import type { ComponentProps } from "react";
import { BrowserBack } from "./BrowserBack";

const SEE_THROUGH = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: "transparent" } };

/**
 * Holds the stack of a sheet or a flow, apart from the app's own navigation. Its screens draw their own background,
 * and the back button of phone and browser goes through them first.
 */
export function InnerNavigationContainer({ children, ...props }: ComponentProps<typeof NavigationContainer>) {
  return (
    <NavigationIndependentTree>
      <NavigationContainer documentTitle={{ enabled: false }} theme={SEE_THROUGH} {...props}>
        {children}
        <BrowserBack />
      </NavigationContainer>
    </NavigationIndependentTree>
  );
}
