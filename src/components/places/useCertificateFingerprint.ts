import { useEffect, useState } from "react";
import { logger } from "@/services/logger";
import { getCertificateFingerprint } from "@/services/places";

/** Nothing until it is known, and for good when it can't be read. */
export function useCertificateFingerprint(): string | undefined {
  const [fingerprint, setFingerprint] = useState<string>();
  useEffect(() => {
    getCertificateFingerprint().then(setFingerprint, (error) =>
      logger.error("Unable to retrieve the certificate fingerprint", { error }),
    );
  }, []);
  return fingerprint;
}
