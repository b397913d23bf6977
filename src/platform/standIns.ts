import { getEnvironment } from "@/services/config";

declare global {
  /** The stand-ins that a developer or an end-to-end test can steer from the browser's console. */
  var standIns: Record<string, object> | undefined;
}

/** Customers order in the others: a stand-in must refuse there, not pretend. */
const ENVIRONMENTS = ["development", "dev01", "dev02", "dev03", "dev04", "e2e"];

/** Whether a stand-in may play an outside service in this build. */
export function areStandInsAllowed(): boolean {
  return ENVIRONMENTS.includes(getEnvironment());
}

/** Throws where a stand-in must not play this service. */
export function refuseOutsideDevelopment(service: string): void {
  if (!areStandInsAllowed()) throw new Error(`This build has no ${service}`);
}

/** Puts a stand-in within reach of the browser's console, as `standIns.<name>`. */
export function offerStandIn(name: string, standIn: object): void {
  globalThis.standIns = { ...globalThis.standIns, [name]: standIn };
}
