/*
 * Lets a member claim the points of a paper receipt, once. The restaurant, the number and the
 * total must all match a known receipt, which is then marked, paid out in points and listed among
 * the member's claims.
 */
import { randomUUID } from "node:crypto";
import type { Operations, RequestContext } from "../api";
import { memberOf } from "../memberOf";
import { checkRecaptcha } from "../recaptcha";
import { refuse } from "../refuse";
import { hasWholeDollarPoints, pointsEarned, roundPoints } from "../world/points";
import type { Schema } from "../world/schemaTypes";

export const receipts = {
  Mutation: {
    addReceipt() {
      throw refuse("Please update the app to claim points.", "FORBIDDEN");
    },

    addReceiptMember(_source, { input }: { input: Schema<"AddReceiptInput"> }, context: RequestContext) {
      const { world, now } = context;
      // Both are the member's own objects, so the changes to them below reach the account.
      const { balances, claimedReceipts } = memberOf(context);
      checkRecaptcha(input.token);
      const { restaurantId, receiptNumber } = input;
      // Turns "$19.99" into 1999 cents; rounding is needed because 19.99 * 100 falls just short of
      // 1999. Text that is no number becomes NaN, which equals no total and ends as an unknown
      // receipt.
      const total = Math.round(Number(input.total.replace("$", "")) * 100);
      const receipt = world.receipts.find(
        (other) =>
          other.restaurantId === restaurantId &&
          other.receiptNumber === receiptNumber &&
          other.total === total,
      );
      if (!receipt) throw refuse("There is no such receipt.", "TRANSACTION_ERROR");
      if (receipt.isClaimed) throw refuse("This receipt has already been used.", "VALIDATION_ERROR");

      // Nothing is awaited between the check and this mark, so two requests can't both claim the
      // receipt.
      receipt.isClaimed = true;
      const points = pointsEarned(total, hasWholeDollarPoints(world.flags));
      balances.points = roundPoints(balances.points + points);
      claimedReceipts.push({
        id: randomUUID(),
        date: now().toISOString(),
        description: "Receipt",
        restaurantId,
        price: total,
        points,
        isPending: false,
        transactionItems: [],
      });
      return true;
    },
  },
} satisfies Operations;
