import { nameCustomerCare } from "@/services/customerCare";

/** What the profile's one dialog says. Its button closes it, and then calls `onButtonPress`. */
export type ProfileAlert = { title: string; message: string; buttonText: string; onButtonPress?: () => void };

/** For a detail that only customer care can change. */
export function enteredOnceAlert(detail: string): ProfileAlert {
  return {
    title: `You can only enter your ${detail} once.`,
    message: `If you need to update your ${detail}, please contact ${nameCustomerCare()}`,
    buttonText: "Dismiss",
  };
}
