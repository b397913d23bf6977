import { useEffect, useState } from "react";
import { isAndroid } from "@/services/config";
import { canAddApplePasses } from "@/services/passKit";

/** Whether the device takes passes. False until it has answered. */
export function useIsDigitalWalletAvailableOnDevice(): boolean {
  const [isAvailable, setIsAvailable] = useState(false);
  useEffect(() => {
    if (isAndroid) setIsAvailable(true);
    else canAddApplePasses().then(setIsAvailable);
  }, []);
  return isAvailable;
}
