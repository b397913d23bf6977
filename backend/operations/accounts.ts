/*
 * Creates accounts and moves old ones into the identity pool. An account has two halves: the
 * member in the world, and the sign-in in the pool under the same member id. signUpMember makes
 * both, while the two migrate mutations add only the second half to a member that findLegacyMember
 * returns. Each of these three checks the reCAPTCHA token before it does anything else.
 */
import { randomUUID } from "node:crypto";
import type { Operations, RequestContext } from "../api";
import { loyaltyCards, startingAccounts } from "../identity/startingAccounts";
import { checkRecaptcha } from "../recaptcha";
import { refuse } from "../refuse";
import { findMember } from "../world/members";
import type { Schema } from "../world/schemaTypes";

export const accounts = {
  Mutation: {
    signUp() {
      throw refuse("Please update the app to sign up.", "FORBIDDEN");
    },

    signUpMember(
      _source,
      { input, token }: { input: Schema<"SignUpInput">; token: string },
      { address, identity, sendMessage, world }: RequestContext,
    ) {
      checkRecaptcha(token);
      // The password is split off here so that it goes to the pool only and does not end up in the
      // member.
      const { email, password, memberNumber, verifyPin, sendEmail, ...person } = input;
      if (findMember(world.members, email)) {
        throw refuse("There is already an account with this email address.", "VALIDATION_ERROR");
      }
      // Without a card number the check is skipped. With 6001000000000017 only the code 4711
      // passes.
      if (memberNumber && loyaltyCards[memberNumber] !== verifyPin) {
        throw refuse("The card number and verification code don't match.", "VALIDATION_ERROR");
      }
      // The member comes first, because the pool files the password under the id made here.
      const member = world.addMember({
        ...person,
        email,
        memberNumber: memberNumber || undefined,
        emailCommunication: sendEmail,
      });
      // Every new account asks for an SMS code.
      identity.addUser(member.id, password, true);
      sendMessage({
        to: email,
        text: `Welcome to Ardel! Please confirm your email: ${address}/site/confirm-email`,
      });
      return true;
    },

    migrate(
      _source,
      { input, token }: { input: Schema<"MigrateInput">; token: string },
      { identity, world }: RequestContext,
    ) {
      checkRecaptcha(token);
      const member = findLegacyMember({ identity, world }, input.username);
      const account = startingAccounts.find(({ memberId }) => memberId === member?.id);
      // An unknown address, an account that is already in the pool and a wrong password get the
      // same answer. The password is compared with that of the starting account, as the pool has
      // none for this member yet.
      if (!member || account?.password !== input.password) {
        throw refuse("Incorrect username or password.", "UNAUTHENTICATED");
      }
      // From now on hasUser is true for this member, so a second migrate is refused.
      identity.addUser(member.id, input.password);
      return true;
    },

    migrateWithoutPassword(
      _source,
      { input, token }: { input: Schema<"MigrateWithoutPasswordInput">; token: string },
      { identity, world }: RequestContext,
    ) {
      checkRecaptcha(token);
      const member = findLegacyMember({ identity, world }, input.username);
      // Nobody knows this password: a reset sets the one to sign in with.
      if (member) identity.addUser(member.id, randomUUID());
      // False stands for both an unknown address and an account that needs no move.
      return Boolean(member);
    },

    refreshCateringOrderCredentials: () => ({ success: true }),

    addFcmToken(
      _source,
      { input }: { input: Schema<"PushNotificationDeviceToken"> },
      { member, world }: RequestContext,
    ) {
      // A device has one entry, so a later call for the same device replaces its member and token.
      // Without a member nothing is stored, yet the call succeeds.
      if (member) world.pushDevices.set(input.deviceId, { memberId: member.id, token: input.token });
      return { success: true };
    },
  },
} satisfies Operations;

/** A member who can't sign in yet, because the pool has never heard of the account. */
function findLegacyMember({ identity, world }: Pick<RequestContext, "identity" | "world">, email: string) {
  const member = findMember(world.members, email);
  return member && !identity.hasUser(member.id) ? member : undefined;
}
