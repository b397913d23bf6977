import { types } from "mobx-state-tree";

export const uiStoreInitial = { navbarTheme: "light" as const };

/** The theme of the navigation bar. */
export const UIStore = types
  .model("UIStore", {
    navbarTheme: types.optional(types.enumeration(["light", "dark"]), "light"),
  })
  .views((self) => ({
    get isNavbarLight() {
      return self.navbarTheme === "light";
    },
    get isNavbarDark() {
      return self.navbarTheme === "dark";
    },
  }))
  .actions((self) => ({
    setNavbarTheme(theme: "light" | "dark") {
      self.navbarTheme = theme;
    },
  }))
  .actions((self) => ({
    setNavbarLight() {
      self.setNavbarTheme("light");
    },
    setNavbarDark() {
      self.setNavbarTheme("dark");
    },
    clearSessionData() {
      self.setNavbarTheme("light");
    },
  }));
