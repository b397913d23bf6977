import { createContext, type ReactNode, useContext } from "react";
import type { Market } from "@/constants";

const MarketContext = createContext<Market | undefined>(undefined);

type MarketProviderProps = { currentMarket: Market; children: ReactNode };

export function MarketProvider({ currentMarket, children }: MarketProviderProps) {
  return <MarketContext value={currentMarket}>{children}</MarketContext>;
}

/** The market that the views around belong to. */
export function useMarket(): Market {
  const market = useContext(MarketContext);
  if (market === undefined) throw new Error("useMarket must be nested within a MarketProvider");
  return market;
}
