import { showQuestion } from "../showQuestion";
import type { Links } from "./contract";

/** `/menu` launches the app at the menu; `#/menu` goes there in a page that runs already. */
export const links: Links = {
  listen(open) {
    const { href, pathname, hash } = window.location;
    if (pathname !== "/" || hash) {
      // Who is invited where stays neither in the address bar nor in the browser's history.
      window.history.replaceState(null, "", "/");
      open(href);
    }

    const handleNavigate = (event: NavigateEvent) => {
      if (!event.hashChange || !event.cancelable) return;
      event.preventDefault();
      open(event.destination.url);
    };
    window.navigation?.addEventListener("navigate", handleNavigate);
    return () => window.navigation?.removeEventListener("navigate", handleNavigate);
  },
  async open(url) {
    // As on a phone, a text without a scheme is no address.
    window.open(new URL(url), "_blank", "noopener");
  },
  async openSettings() {
    // No page may open the browser's settings.
    const close = showQuestion({
      title: "Settings",
      text: "Your browser keeps this site's permissions beside the address bar.",
      buttons: { Close: () => close() },
      onLeave: () => close(),
    });
  },
};
