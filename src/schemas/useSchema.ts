// biome-ignore lint/style/noRestrictedImports: only this hook has to know the current market.
import { useMarket } from "@/services/market";
import { getSchema, type Schemas } from "./schemas";

/** The form schema of the market around. */
export const useSchema = <Name extends keyof Schemas>(name: Name): Schemas[Name] =>
  getSchema(name, useMarket());
