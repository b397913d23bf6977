import type { RequestContext } from "./api";
import { refuse } from "./refuse";
import type { Member } from "./world/members";

/** The caller of an operation that is for members only. */
export function memberOf({ member }: Pick<RequestContext, "member">): Member {
  if (!member) throw refuse("Please sign in again.", "UNAUTHENTICATED");
  return member;
}
