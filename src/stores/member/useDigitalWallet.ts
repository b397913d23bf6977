import { useEffect, useState } from "react";
import { DAVIRE_LOYALTY_WALLET_TYPES, type LoyaltyWalletType } from "@/constants";
import { logger } from "@/services/logger";
import { useRootStore } from "../RootStoreContext";
import type { WalletPass } from "./MemberStore";

/** A pass file as base64 text, or a link that adds the pass. */
type DigitalWallet = { encodedPkPass: string } | { redirectUrl: string };

type WalletState = { loading: boolean; digitalWallet: DigitalWallet | null; error: string | null };

/** The member's card for the phone's wallet. The component that asks is an observer, so it follows the sign-in. */
export function useDigitalWallet({
  davireWalletType,
}: {
  davireWalletType: string | undefined;
}): WalletState {
  const { MemberStore } = useRootStore();
  const { isSignedIn } = MemberStore;
  const [state, setState] = useState<WalletState>({ loading: true, digitalWallet: null, error: null });

  useEffect(() => {
    if (!isSignedIn) {
      setState({ loading: false, digitalWallet: null, error: null });
      return;
    }
    if (!isWalletType(davireWalletType)) {
      const error = `useDigitalWallet - Invalid davireWalletType: ${davireWalletType}`;
      logger.error(error);
      setState({ loading: false, digitalWallet: null, error });
      return;
    }

    let isCurrent = true;
    setState({ loading: true, digitalWallet: null, error: null });
    MemberStore.getWalletPass(davireWalletType).then(({ data, error }) => {
      if (!isCurrent) return;
      if (data) setState({ loading: false, digitalWallet: toDigitalWallet(data), error: null });
      else setState({ loading: false, digitalWallet: null, error: error ?? "Error fetching wallet" });
    });
    return () => {
      isCurrent = false;
    };
  }, [MemberStore, davireWalletType, isSignedIn]);

  return state;
}

function isWalletType(type: string | undefined): type is LoyaltyWalletType {
  return type !== undefined && type in DAVIRE_LOYALTY_WALLET_TYPES;
}

function toDigitalWallet(pass: WalletPass): DigitalWallet {
  return "encodedPkPass" in pass ? { encodedPkPass: pass.encodedPkPass } : { redirectUrl: pass.redirectUrl };
}
