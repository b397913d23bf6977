import { getSchema, type Schemas } from "@/schemas/schemas";
import { useMarket } from "@/services/market";

/** The form schema of the market around. */
export const useSchema = <Name extends keyof Schemas>(name: Name): Schemas[Name] =>
  getSchema(name, useMarket());
