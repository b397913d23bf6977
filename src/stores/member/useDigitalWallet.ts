/*
 * Fetches the signed-in member's wallet pass and gives it to a component along with loading, error
 * and a way to retry. An effect asks MemberStore whenever the member, the wallet type or the
 * attempt changes, and reduces the answer to a file or a link. With no member or an unknown type
 * it settles at once without a request.
 */
import { useEffect, useState } from "react";
import { DAVIRE_LOYALTY_WALLET_TYPES, type LoyaltyWalletType } from "@/constants";
import { logger } from "@/services/logger";
import { useRootStore } from "../RootStoreContext";
import type { WalletPass } from "./MemberStore";

/** A pass file as base64 text, or a link that adds the pass. */
export type DigitalWallet = { encodedPkPass: string } | { redirectUrl: string };

type WalletState = { loading: boolean; digitalWallet: DigitalWallet | null; error: string | null };

/** The member's card for the phone's wallet. The component that asks is an observer, so it follows the sign-in. */
export function useDigitalWallet({
  davireWalletType,
}: {
  davireWalletType: string | undefined;
}): WalletState & { retry(): void } {
  const { MemberStore } = useRootStore();
  const memberId = MemberStore.profile?.id;
  // Loading from the start, as the first render comes before the effect has decided whether to
  // ask.
  const [state, setState] = useState<WalletState>({ loading: true, digitalWallet: null, error: null });
  const [attempt, setAttempt] = useState(0);

  useEffect(() => {
    if (!memberId) {
      setState({ loading: false, digitalWallet: null, error: null });
      return;
    }
    if (!isWalletType(davireWalletType)) {
      const error = `useDigitalWallet - Invalid davireWalletType: ${davireWalletType}`;
      logger.error(error);
      setState({ loading: false, digitalWallet: null, error });
      return;
    }

    // Belongs to this run of the effect. The cleanup turns it off when the member or type changes
    // or the component goes, so a late answer can't show one member's pass to the next.
    let isCurrent = true;
    // Drops the former pass or error at once, rather than when the new answer arrives.
    setState({ loading: true, digitalWallet: null, error: null });
    MemberStore.getWalletPass(davireWalletType).then(({ data, error }) => {
      if (!isCurrent) return;
      const digitalWallet = data && toDigitalWallet(data);
      // An answer may bring neither error nor usable pass; that counts as a failure too, with a
      // general text.
      if (digitalWallet) setState({ loading: false, digitalWallet, error: null });
      else setState({ loading: false, digitalWallet: null, error: error ?? "Error fetching wallet" });
    });
    return () => {
      isCurrent = false;
    };
  }, [MemberStore, davireWalletType, memberId, attempt]);

  // Raising attempt, say from 0 to 1, changes a dependency of the effect, which then asks again.
  return { ...state, retry: () => setAttempt(attempt + 1) };
}

function isWalletType(type: string | undefined): type is LoyaltyWalletType {
  return type !== undefined && type in DAVIRE_LOYALTY_WALLET_TYPES;
}

/** Null for a pass with neither file nor link. */
function toDigitalWallet(pass: WalletPass): DigitalWallet | null {
  // An empty file text doesn't count, so the pass is then tried as a link.
  if ("encodedPkPass" in pass && pass.encodedPkPass) return { encodedPkPass: pass.encodedPkPass };
  return "redirectUrl" in pass && pass.redirectUrl ? { redirectUrl: pass.redirectUrl } : null;
}
