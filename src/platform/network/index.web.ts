/*
 * Passes on the browser's own online flag, first before `listen` returns and then at each change,
 * and never as null.
 */
import type { Network } from "./contract";

export const network: Network = {
  listen(listener) {
    const tell = () => listener(navigator.onLine);
    tell();
    window.addEventListener("online", tell);
    window.addEventListener("offline", tell);
    return () => {
      window.removeEventListener("online", tell);
      window.removeEventListener("offline", tell);
    };
  },
};
