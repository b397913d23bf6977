import { useState } from "react";
import { NAVIGATION } from "@/constants";
import { useOneAtATime } from "@/hooks/useOneAtATime";
import { navigationService } from "@/navigation/navigationService";
import { openWebSite } from "@/services/links";
import { logger } from "@/services/logger";
import type { RootStore } from "@/stores/RootStore";
import { useRootStore } from "@/stores/RootStoreContext";

/** `disabled` while a deletion runs and once it is done; `thrown` from the first one on that failed. */
export function useAccountDeletion() {
  const stores = useRootStore();
  const [disabled, setDisabled] = useState(false);
  const [thrown, setThrown] = useState(false);

  const deleteAccount = useOneAtATime(async () => {
    setDisabled(true);
    const { error } = await stores.MemberStore.deleteAccount();
    if (!error) return seeOff(stores);
    setThrown(true);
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
