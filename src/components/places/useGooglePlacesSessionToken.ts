import { useState } from "react";
import { v4 as uuid } from "uuid";

/** One token covers a search, from its first letter to the details of its pick. */
export function useGooglePlacesSessionToken() {
  const [sessionToken] = useState(() => ({ current: uuid() }));
  return {
    sessionToken,
    renewSessionToken(): void {
      sessionToken.current = uuid();
    },
  };
}
