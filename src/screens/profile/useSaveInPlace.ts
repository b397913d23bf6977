import { useFailureNotice } from "@/components/alerts/useFailureNotice";
import { useHasMemberLeft } from "@/stores/member/useHasMemberLeft";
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
  const { MemberStore } = useRootStore();
  const hasMemberLeft = useHasMemberLeft();
  const tellFailure = useFailureNotice();

  return async function save(value: string): Promise<boolean> {
    if (hasMemberLeft()) return false;
    const { error } = await MemberStore.updateProfile({ [fieldName]: value });
    if (error) {
      tellFailure(
        { title: `We couldn't save your ${label.toLowerCase()}.`, body: error },
        ({ title, body }) => setAlertContent({ title, message: body, buttonText: "Dismiss" }),
      );
    }
    return !error;
  };
}
