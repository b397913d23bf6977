import type { Operations } from "./api";
import { accounts } from "./operations/accounts";
import { competition } from "./operations/competition";
import { delivery } from "./operations/delivery";
import { documents } from "./operations/documents";
import { flags } from "./operations/flags";
import { giftCards } from "./operations/giftCards";
import { groups } from "./operations/groups";
import { help } from "./operations/help";
import { history } from "./operations/history";
import { menus } from "./operations/menus";
import { offers } from "./operations/offers";
import { orders } from "./operations/orders";
import { payments } from "./operations/payments";
import { profiles } from "./operations/profiles";
import { receipts } from "./operations/receipts";
import { recommendations } from "./operations/recommendations";
import { restaurants } from "./operations/restaurants";
import { surcharges } from "./operations/surcharges";

/** The resolvers of every file in backend/operations; a new file gets its line here. */
export const operations: Operations[] = [
  accounts,
  competition,
  delivery,
  documents,
  flags,
  giftCards,
  groups,
  help,
  history,
  menus,
  offers,
  orders,
  payments,
  profiles,
  receipts,
  recommendations,
  restaurants,
  surcharges,
];
