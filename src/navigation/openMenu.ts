import { navigationService } from "./navigationService";
import type { RouteParams } from "./routes";

/** The menu's own tab: the home tab knows a route "Menu" too. */
export const MENU_TAB: RouteParams["App"] = {
  screen: "Main",
  params: { screen: "MenuTab" },
};

/** From anywhere, also from a sheet, which it closes. */
export function openMenu(): void {
  navigationService.navigate("App", MENU_TAB);
}
