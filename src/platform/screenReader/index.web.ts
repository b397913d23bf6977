/*
 * Announces through a short-lived, invisible alert element, which screen readers speak when it
 * appears.
 */
import type { ScreenReader } from "./contract";

const SPEAKING_TIME_MS = 5000;

export const screenReader: ScreenReader = {
  announce(text) {
    const alert = document.createElement("div");
    alert.role = "alert";
    alert.style.cssText = "position: absolute; top: 0; width: 1px; height: 1px; overflow: hidden; opacity: 0";
    alert.textContent = text;
    document.body.append(alert);
    setTimeout(() => alert.remove(), SPEAKING_TIME_MS);
  },
  // A page can't learn whether a screen reader runs, so `onChange` is never called.
  watch: () => () => {},
};
