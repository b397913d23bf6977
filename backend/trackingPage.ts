/*
 * Builds the page on which a customer watches a delivery, and the full address that leads to it.
 * Each request searches the members' orders afresh and draws the order's status as a list of
 * steps. The page then fetches itself every second and swaps in the new contents of its main
 * element, until something marked data-finished stands there. No state is kept here, so a change
 * to an order shows at the next fetch.
 */
import type { RequestContext } from "./api";
import type { World } from "./world/createWorld";
import type { PlacedOrder } from "./world/orders/PlacedOrder";
import { type DeliveryStep, isFinished, progressOf } from "./world/orders/progress";

/**
 * The satisfies clause demands a headline for each DeliveryStep, while the wider Record type lets
 * any string be looked up.
 */
const HEADLINES: Record<string, string> = {
  CREATED: "Looking for a driver",
  ACCEPTED: "Your order is being prepared",
  ENROUTE_TO_PICKUP: "Heading to the restaurant",
  ARRIVED_AT_STORE: "Waiting at the restaurant",
  PICKED_UP: "Your order is picked up",
  ENROUTE_TO_DROPOFF: "Heading your way",
  ARRIVED_AT_CONSUMER: "At your door",
  DROPPED_OFF: "Delivered",
} satisfies Record<DeliveryStep, string>;

const STYLE = `
  body { font: 16px/1.4 sans-serif; margin: 0 auto; max-width: 30em; padding: 1em; color: #1f1f1f }
  h1 { font-size: 1.5em; margin: 0 0 .25em }
  p { color: #63666f; margin: 0 }
  ol { list-style: none; margin: 1.5em 0 1.5em .5em; padding: 0 }
  li { border-left: 2px solid #d3d3d3; color: #757575; padding: 0 0 1em 1.25em; position: relative }
  li:last-child { border-color: transparent }
  li::before { background: #d3d3d3; border-radius: 50%; content: ""; height: 14px; left: -8px; position: absolute; width: 14px }
  li span { position: relative; top: -.25em }
  .passed { border-color: #068911 }
  .passed::before, [aria-current]::before { background: #068911 }
  [aria-current] { color: inherit; font-weight: bold }
  footer { color: #757575; font-size: .8em }`;

/** Reloading the whole page would flicker. A request that fails is made up for by the next. */
const FOLLOW_ORDER = `
  const shown = document.querySelector("main");
  const timer = setInterval(async () => {
    if (shown.querySelector("[data-finished]")) return clearInterval(timer);
    const page = await fetch(location.href).then((answer) => answer.text(), () => "");
    const news = new DOMParser().parseFromString(page, "text/html").querySelector("main");
    if (news && news.innerHTML !== shown.innerHTML) shown.innerHTML = news.innerHTML;
  }, 1000);`;

/** Resolves a `deliveryTrackingUrl` field: the world knows the page's path, the app needs its address. */
export function trackingAddress(
  { deliveryTrackingUrl: path }: { deliveryTrackingUrl?: string | null },
  _args: unknown,
  { address }: RequestContext,
) {
  // An absent path comes back as it is. The address is an origin without a slash at its end, so
  // the path has to begin with one.
  return path && `${address}${path}`;
}

/** The courier's page of a delivery, which follows it to the door. Whoever has its address may see it. */
export function answerTrackingPage(pathname: string, world: World): Response {
  const order = world.members
    .flatMap(({ orders }) => orders)
    .find(({ deliveryTrackingUrl }) => deliveryTrackingUrl === pathname);
  // Script and footer stand outside main, so swapping its contents leaves them alone. An unknown
  // delivery is marked data-finished too, which ends the polling.
  const page = `<!doctype html>
<html lang="en">
  <meta name="viewport" content="width=device-width">
  <title>Your delivery</title>
  <style>${STYLE}</style>
  <main aria-live="polite">${order ? describeDelivery(order) : "<h1 data-finished>We can't find this delivery</h1>"}</main>
  <footer>This page stands in for the courier's.</footer>
  <script>${FOLLOW_ORDER}</script>
</html>`;
  // Without no-store, a browser could answer the page's own fetches from its cache, and the steps
  // would stand still.
  return new Response(page, {
    status: order ? 200 : 404,
    headers: { "content-type": "text/html; charset=utf-8", "cache-control": "no-store" },
  });
}

/** Nothing in it was typed by a customer. */
function describeDelivery(order: PlacedOrder): string {
  const statuses = progressOf(order.orderType);
  // At index 2, steps 0 and 1 are passed, step 2 is current and later ones stay plain. A status
  // outside the list gives -1, which marks no step.
  const reached = statuses.indexOf(order.status);
  const steps = statuses.map((status, index) => {
    const mark = index === reached ? ' aria-current="step"' : "";
    return `<li class="${index < reached ? "passed" : ""}"${mark}><span>${HEADLINES[status]}</span></li>`;
  });
  return `
    <h1${isFinished(order) ? " data-finished" : ""}>${HEADLINES[order.status]}</h1>
    <p>${order.driverName ? `Your driver is ${order.driverName}.` : "We have your order."}</p>
    <ol>${steps.join("")}</ol>`;
}
