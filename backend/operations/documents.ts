/*
 * Answers the query for the global set "documents" with the allergen PDF: its name, address and
 * size. Other handles get null.
 */
import { statSync } from "node:fs";
import { join } from "node:path";
import type { Operations, RequestContext } from "../api";

const filename = "allergens.pdf";

export const documents = {
  Query: {
    globalSet(_source, { handle }: { handle: string }, { address }: RequestContext) {
      if (handle !== "documents") return null;
      // The size is read from the disk at each query, so a replaced PDF needs no change here.
      const { size } = statSync(join(__dirname, "../pictures", filename));
      return { allergenPDF: [{ filename, url: `${address}/pictures/${filename}`, size }] };
    },
  },

  // The union has one member so far.
  GlobalSet: { __resolveType: () => "documents_GlobalSet" },
} satisfies Operations;
