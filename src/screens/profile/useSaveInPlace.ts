import { useEffect, useRef } from "react";
import { useRootStore } from "@/stores/RootStoreContext";
import type { ProfileAlert } from "./ProfileAlert";

export type InPlaceField = {
  fieldName: "gender" | "state" | "dob";
  label: string;
  setAlertContent: (alert: ProfileAlert) => void;
};

/**
 * Gives what saves a row's value, also once the screen has closed, and tells the member of a failure. It answers whether
 * the value is stored.
 */
export function useSaveInPlace({ fieldName, label, setAlertContent }: InPlaceField) {
  const { AlertsStore, MemberStore } = useRootStore();
  const isOpen = useRef(false);
  const memberId = useRef(MemberStore.profile?.id);

  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);

  const hasMemberLeft = () => MemberStore.profile?.id !== memberId.current;

  return async function save(value: string): Promise<boolean> {
    if (hasMemberLeft()) return false;
    const { error } = await MemberStore.updateProfile({ [fieldName]: value });
    if (error && !hasMemberLeft()) {
      const title = `We couldn't save your ${label.toLowerCase()}.`;
      if (isOpen.current) setAlertContent({ title, message: error, buttonText: "Dismiss" });
      else AlertsStore.add({ title, body: error });
    }
    return !error;
  };
}
