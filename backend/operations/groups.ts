/*
 * Lets a host open a group order at a table and share a link to it. Groups live in the world's
 * list, and the session that created a group is its host. Reading a group takes its id only, while
 * its carts are for the host's session.
 */
import { randomUUID } from "node:crypto";
import type { Operations, RequestContext } from "../api";
import { refuse } from "../refuse";
import type { Schema } from "../world/schemaTypes";

export const groups = {
  Query: {
    group(_source, { id }: { id: string }, { world }: RequestContext) {
      return world.groups.find((group) => group.id === id);
    },

    groupCarts(_source, { id }: { id: string }, { world, groupSessionId }: RequestContext) {
      const group = world.groups.find((group) => group.id === id);
      // An unknown group gets the same refusal as a group of another host. createGroup demands a
      // session, so a caller without one never matches.
      if (!group || group.hostSessionId !== groupSessionId) {
        throw refuse("Only the host sees the group's carts.", "FORBIDDEN");
      }
      return group.carts;
    },
  },

  Mutation: {
    createGroup(
      _source,
      { input }: { input: Schema<"CreateGroupInput"> },
      { world, groupSessionId, address }: RequestContext,
    ) {
      const restaurant = world.restaurants.find(({ id }) => id === input.restaurantId);
      // The restaurant must exist and allow ordering at the table, and the order must be for
      // dining in.
      if (!groupSessionId || !restaurant?.tableOrderingEnabled || input.orderType !== "DINE_IN") {
        return { success: false };
      }
      // The id is made up front because the share link contains it.
      const id = randomUUID();
      const group = {
        ...input,
        id,
        shareLink: `${address}/site/join?group=${id}`,
        status: "receiving",
        hostSessionId: groupSessionId,
        carts: [],
      };
      world.groups.push(group);
      return { success: true, group };
    },
  },
} satisfies Operations;
