/*
 * Shows, changes and deletes the signed-in member's account and hands out the wallet pass. Both
 * update mutations end in changeProfile, which checks every change before it writes the first, so
 * a refused update leaves the member as it was. Changes are made to the member object in the world
 * itself, so later requests see them.
 */
import type { Operations, RequestContext } from "../api";
import { memberOf } from "../memberOf";
import { checkRecaptcha } from "../recaptcha";
import { refuse } from "../refuse";
import { findMember, type Member } from "../world/members";
import type { Schema } from "../world/schemaTypes";

type Changes = Schema<"UpdateProfileInput">;

export const profiles = {
  Query: {
    profile: (_source, _args, { member }: RequestContext) => member,

    digitalWallet(_source, { walletType }: { walletType: Schema<"WalletType"> }, context: RequestContext) {
      const { memberNumber } = memberOf(context);
      const card = Buffer.from(`Zesta-Perks ${memberNumber}`).toString("base64");
      return {
        pass:
          walletType === "GOOGLE"
            ? { redirectUrl: `${context.address}/site/wallet-pass` }
            : {
                filename: "zesta-perks.pkpass",
                mimeType: "application/vnd.apple.pkpass",
                encodedPkPass: card,
              },
      };
    },
  },

  Mutation: {
    updateProfile: (_source, { input }: { input: Changes }, context: RequestContext) =>
      changeProfile(memberOf(context), input, context),

    updateProfileMember(_source, { input }: { input: Changes }, context: RequestContext) {
      // The check comes first, so a bad token stops the request before anything changes. It is all
      // that sets this apart from updateProfile.
      checkRecaptcha(input.token);
      return changeProfile(memberOf(context), input, context);
    },

    deleteAccount(_source, _args, context: RequestContext) {
      const { world } = context;
      // Relies on memberOf returning the very object in the list. For a copy, indexOf would give
      // -1 and splice would remove the last member.
      world.members.splice(world.members.indexOf(memberOf(context)), 1);
      return { success: true };
    },
  },

  WalletPass: {
    // digitalWallet sets redirectUrl for Google alone, so its presence tells the two passes apart.
    __resolveType: (pass: object) => ("redirectUrl" in pass ? "GooglePass" : "ApplePass"),
  },
} satisfies Operations;

/** By field: what a good value looks like, and what a bad one is told. */
const rules: Record<string, [pattern: RegExp, message: string]> = {
  givenName: [/\S.*\S/, "Name must be at least 2 characters"],
  familyName: [/\S.*\S/, "Name must be at least 2 characters"],
  email: [/^\S+@\S+\.\S+$/, "Please provide a valid email address"],
  mobile: [/^\+?\d{8,15}$/, "Please provide a valid mobile number"],
  postcode: [/^(\d{4})?$/, "Please provide a valid postcode"],
  dob: [/^\d{4}-\d{2}-\d{2}$/, "Please provide a valid date of birth"],
};

function changeProfile(member: Member, { token: _, ...input }: Changes, { world }: RequestContext): Member {
  // A null means that the field stays as it is. The token is taken out above, or it would be saved
  // with the member.
  const changes = Object.entries(input).filter(([, value]) => value !== null);
  for (const [field, value] of changes) {
    const [pattern, message] = rules[field] ?? [];
    // A field without a rule has no pattern, so the test gives undefined, not false, and the value
    // passes.
    if (pattern?.test(String(value)) === false) throw refuse(String(message), "VALIDATION_ERROR");
  }
  const namesake = findMember(world.members, input.email ?? "");
  // Finding the member itself is fine: it may send its own address again.
  if (namesake && namesake !== member) {
    throw refuse("There is already an account with this email address.", "VALIDATION_ERROR");
  }
  return Object.assign(member, Object.fromEntries(changes));
}
