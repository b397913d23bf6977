import { useState } from "react";
import { useFailureNotice } from "@/components/alerts/useFailureNotice";
import { NAVIGATION } from "@/constants";
import { useOneAtATime } from "@/hooks/useOneAtATime";
import { navigationService } from "@/navigation/navigationService";
import { openWebSite } from "@/services/links";
import { logger } from "@/services/logger";
import { useHasMemberLeft } from "@/stores/member/useHasMemberLeft";
import type { RootStore } from "@/stores/RootStore";
import { useRootStore } from "@/stores/RootStoreContext";

/** `disabled` while a deletion runs and once it is done; `thrown` from the first one on that failed. */
export function useAccountDeletion() {
  const stores = useRootStore();
  const [disabled, setDisabled] = useState(false);
  const [thrown, setThrown] = useState(false);
  const hasMemberLeft = useHasMemberLeft();
  const tellFailure = useFailureNotice();

  const deleteAccount = useOneAtATime(async () => {
    setDisabled(true);
    const { error } = await stores.MemberStore.deleteAccount();
    // Perhaps only the answer was lost. The server then no longer knows the member, and this signs them out.
    if (error) await stores.MemberStore.loadProfile();
    if (hasMemberLeft()) return;
    if (!error) return seeOff(stores);
    const failure = { title: "We couldn't delete your account.", body: "Please try again." };
    tellFailure(failure, () => setThrown(true));
    setDisabled(false);
  });

  return { deleteAccount, disabled, thrown };
}

/** The account is gone: whatever fails here, the deletion hasn't. */
async function seeOff(stores: RootStore): Promise<void> {
  try {
    await stores.AuthStore.signOut();
  } catch (error) {
    logger.error("Error signing out of a deleted account", { error });
    stores.clearSessionData();
  }
  // Going to a screen under the sheet closes the sheet.
  navigationService.navigate(NAVIGATION.LOGIN);
  openWebSite("/account/deleted");
}
