import {
  DefaultTheme,
  NavigationContainer,
  NavigationContext,
  NavigationIndependentTree,
} from "@react-navigation/native";
import { type ComponentProps, useCallback, useContext } from "react";
import { TakesPressesContext } from "@/components/ui/usePressInFront";
import { BrowserBack } from "./BrowserBack";

const SEE_THROUGH = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: "transparent" } };

/**
 * Holds the stack of a sheet or a flow, apart from the app's own navigation. Its screens draw their own background,
 * and the back button of phone and browser goes through them first.
 */
export function InnerNavigationContainer({ children, ...props }: ComponentProps<typeof NavigationContainer>) {
  // A screen inside is in front only while the one around the whole stack is.
  const takesPresses = useContext(TakesPressesContext);
  const outerScreen = useContext(NavigationContext);
  const innerTakesPresses = useCallback<typeof takesPresses>(
    (screen) => takesPresses(outerScreen) && (screen?.isFocused() ?? true),
    [takesPresses, outerScreen],
  );

  return (
    <TakesPressesContext value={innerTakesPresses}>
      <NavigationIndependentTree>
        <NavigationContainer documentTitle={{ enabled: false }} theme={SEE_THROUGH} {...props}>
          {children}
          <BrowserBack />
        </NavigationContainer>
      </NavigationIndependentTree>
    </TakesPressesContext>
  );
}
