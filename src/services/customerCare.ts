import { ZENDESK_CONTACT_US_URL } from "@/constants";
import { getConfig, getMarket } from "./config";
import { openHelpDesk, openOutside } from "./links";

/** Undefined for a build without one: customers then write through the help desk. */
export function getCustomerCareEmail(): string | undefined {
  return getConfig().CUSTOMER_CARE_EMAIL || undefined;
}

/** Whom to contact, in a sentence. */
export function nameCustomerCare(): string {
  return getCustomerCareEmail() ?? "our customer care team";
}

export function writeToCustomerCare(): void {
  const email = getCustomerCareEmail();
  if (email) openOutside(`mailto:${email}`);
  else openHelpDesk(getMarket(), ZENDESK_CONTACT_US_URL);
}
