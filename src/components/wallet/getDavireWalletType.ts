import { DAVIRE_LOYALTY_WALLET_TYPES, type LoyaltyWalletType } from "@/constants";

/** The wallet that this build asks passes for. Google's is a link, which every platform opens. */
export function getDavireWalletType(): LoyaltyWalletType {
  return DAVIRE_LOYALTY_WALLET_TYPES.GOOGLE;
}
