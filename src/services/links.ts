import type { Market } from "@/constants";
import { links } from "@/platform/links";
import { getConfig } from "./config";
import { logger } from "./logger";

/** These would run code or bring a page of their own. Addresses come from servers, flags and content cards. */
const REFUSED_SCHEMES = ["javascript", "vbscript", "data", "blob"];

/** The address that launched the app, and each that comes while it runs. Returns what ends the listening. */
export const listenToLinks = links.listen;

/** Such as "ardels.example/new". */
const WITHOUT_SCHEME = /^([\w-]+\.)+[\w-]+(:\d+)?([/?#]|$)/;

/**
 * Hands an address to whatever the device opens it with: browser, dialler, mail. Rejects when it isn't opened.
 * Marketing types some by hand: a blank before the address and a missing "https://" do no harm.
 */
export async function openUrl(typedUrl: string): Promise<void> {
  const url = typedUrl.trim();
  // Browsers skip blanks and control characters in a scheme.
  const scheme =
    url
      .toLowerCase()
      .replace(/[^a-z:/]/g, "")
      .split(":", 1)[0] ?? "";
  if (REFUSED_SCHEMES.includes(scheme)) throw new Error(`A "${scheme}:" address is not opened`);
  await links.open(WITHOUT_SCHEME.test(url) ? `https://${url}` : url);
}

/** For a press that waits for nothing: a failure is only logged. */
export function openOutside(url: string): void {
  openUrl(url).catch((error) => logger.warn("Link could not be opened", { error }));
}

/** Starts navigating there in the device's maps app, or on its web page. Rejects when neither is opened. */
export function openDirections(destination: string): Promise<void> {
  return openUrl(
    `https://www.google.com/maps/dir/?api=1&dir_action=navigate&destination=${encodeURIComponent(destination)}`,
  );
}

/** `link` is a path on the chain's web site, and comes before an `externalLink`. */
export function getFullUrl<External = string>(target: {
  link?: string;
  externalLink?: External;
}): string | External | undefined {
  return target.link ? toWebSiteUrl(target.link) : target.externalLink;
}

/** A page of the chain's web site, in the browser: "/privacy-policy". A failure is only logged. */
export function openWebSite(path: string): void {
  openOutside(toWebSiteUrl(path));
}

/** Where customers write to the chain: Australia's help desk has this page for it, New Zealand's is on the web site. */
export function openHelpDesk(market: Market, australianPage: string): void {
  if (market === "au") openOutside(australianPage);
  else openWebSite("/help/contact");
}

function toWebSiteUrl(path: string): string {
  return `${getConfig().DAVIRE_WEB_URL}${path}`;
}
