import { createStack } from "./createStack";
import { rare } from "./rare";

/** The older way into a group order: it stands in the root stack under its first screen's name. */
export const GroupOrderStack = createStack({
  GroupOrderTypeModal: rare("GroupOrderTypeModal"),
  GroupOrderShare: rare("GroupOrderShare"),
});
