import { links } from "@/platform/links";

/** The address that launched the app, and each that comes while it runs. Returns what ends the listening. */
export const listenToLinks = links.listen;
