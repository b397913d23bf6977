import { createHmac, randomInt, randomUUID } from "node:crypto";
import type { World } from "../world/createWorld";
import { findMember, type Member } from "../world/members";
import { Refusal } from "./Refusal";
import { createVerifier, type Exchange, openExchange, type Verifier } from "./srp";
import { startingAccounts } from "./startingAccounts";
import { TryLimit } from "./TryLimit";
import { issueTokens } from "./tokens";

export const userPoolId = "ap-southeast-2_ArdelLocal";
export const clientId = "ardel-app";
const poolName = "ArdelLocal";

const MINUTE_MS = 60_000;
const SMS_CODE_LIFE_MS = 3 * MINUTE_MS;
const RESET_CODE_LIFE_MS = 60 * MINUTE_MS;

type User = { member: Member; verifier: Verifier; asksSmsCode: boolean };

type SentCode = { code: string; endsAt: number };

/** An SMS or an e-mail; `code` is the one in its text. */
export type Message = { to: string; text: string; code?: string };

type PoolOptions = { world: World; now: () => Date; sendMessage: (message: Message) => void };

/** Knows how the members of a world sign in, and who is signed in. */
export class IdentityPool {
  private readonly users = new Map<string, Omit<User, "member">>();
  private readonly passwordChallenges = new Map<string, { user: User; exchange: Exchange }>();
  private readonly smsChallenges = new Map<string, SentCode & { member: Member }>();
  private readonly sessions = new Map<string, { memberId: string; id: string }>();
  private readonly resetCodes = new Map<string, SentCode>();
  private readonly tries = new TryLimit(() => this.now());

  constructor(private readonly options: PoolOptions) {
    for (const { memberId, password, signIn } of startingAccounts) {
      if (signIn !== "legacy") this.addUser(memberId, password, signIn === "password and SMS code");
    }
  }

  addUser(memberId: string, password: string, asksSmsCode = false): void {
    this.users.set(memberId, { verifier: createVerifier(poolName + memberId, password), asksSmsCode });
  }

  hasUser(memberId: string): boolean {
    return this.users.has(memberId);
  }

  /** Opens the exchange in which both sides prove that they know the password. */
  challengePassword(email: string, clientNumber: bigint) {
    const user = this.findUser(email);
    const exchange = openExchange(user.verifier, clientNumber);
    const secret = Buffer.from(randomUUID()).toString("base64");
    this.passwordChallenges.set(secret, { user, exchange });
    return { memberId: user.member.id, salt: user.verifier.salt, serverNumber: exchange.B, secret };
  }

  /** Gives the session of a member who knows the password, or the challenge of the SMS code it still takes. */
  provePassword({ secret, time, signature }: { secret: string; time: string; signature: string }) {
    const { user, exchange } = take(this.passwordChallenges, secret);
    const proof = createHmac("sha256", exchange.key)
      .update(poolName + user.member.id)
      .update(Buffer.from(secret, "base64"))
      .update(time)
      .digest("base64");
    const tooMany = new Refusal("NotAuthorizedException", "Password attempts exceeded");
    this.tries.attempt(`password of ${user.member.id}`, tooMany, () => {
      if (proof !== signature) throw new Refusal("NotAuthorizedException", "Incorrect username or password.");
    });
    return user.asksSmsCode
      ? { smsChallenge: this.sendSmsCode(user.member) }
      : { tokens: this.startSession(user.member) };
  }

  /** A wrong code leaves the challenge open for another try. */
  proveSmsCode(challenge: string, code: string) {
    const expected = this.smsChallenges.get(challenge);
    if (!expected) throw new Refusal("NotAuthorizedException", "Invalid session for the user.");
    if (expected.endsAt <= this.now()) {
      throw new Refusal("NotAuthorizedException", "Invalid session for the user, session is expired.");
    }
    const tooMany = new Refusal(
      "NotAuthorizedException",
      "Too many invalid codes, please request a new one.",
    );
    this.tries.attempt(challenge, tooMany, () => {
      if (expected.code !== code) {
        throw new Refusal("CodeMismatchException", "Invalid code or auth state for the user.");
      }
    });
    this.smsChallenges.delete(challenge);
    return this.startSession(expected.member);
  }

  /** Signs a member in, whatever the account asks for. */
  startSession(member: Member) {
    const refreshToken = randomUUID();
    const id = randomUUID();
    this.sessions.set(refreshToken, { memberId: member.id, id });
    return { ...this.issueTokens(member, id), RefreshToken: refreshToken };
  }

  refresh(refreshToken: string) {
    const session = this.sessions.get(refreshToken);
    const member = this.options.world.members.find(({ id }) => id === session?.memberId);
    if (!session || !member) throw new Refusal("NotAuthorizedException", "Refresh Token has been revoked");
    return this.issueTokens(member, session.id);
  }

  endSession(refreshToken: string): void {
    this.sessions.delete(refreshToken);
  }

  sendResetCode(email: string): { destination: string } {
    const { member } = this.findUser(email);
    const code = newCode();
    this.resetCodes.set(member.id, { code, endsAt: this.now() + RESET_CODE_LIFE_MS });
    this.options.sendMessage({ to: member.email, text: `Your code for a new password is ${code}.`, code });
    return { destination: member.email.replace(/(?<=[^@])[^@]+(?=@)/, "***") };
  }

  resetPassword(email: string, code: string, newPassword: string): void {
    const tooMany = new Refusal(
      "LimitExceededException",
      "Attempt limit exceeded, please try after some time.",
    );
    this.tries.attempt(`reset of ${email.toLowerCase()}`, tooMany, () => {
      const { member, asksSmsCode } = this.findUser(email);
      const expected = this.resetCodes.get(member.id);
      if (expected?.code !== code) {
        throw new Refusal("CodeMismatchException", "Invalid verification code provided, please try again.");
      }
      if (expected.endsAt <= this.now()) {
        throw new Refusal("ExpiredCodeException", "Invalid code provided, please request a code again.");
      }
      this.resetCodes.delete(member.id);
      this.addUser(member.id, newPassword, asksSmsCode);
      this.tries.forget(`password of ${member.id}`);
    });
  }

  private now(): number {
    return this.options.now().getTime();
  }

  private findUser(email: string): User {
    const member = findMember(this.options.world.members, email);
    const user = member && this.users.get(member.id);
    if (!user) throw new Refusal("UserNotFoundException", "User does not exist.");
    return { member, ...user };
  }

  private sendSmsCode(member: Member) {
    const id = randomUUID();
    const code = newCode();
    this.smsChallenges.set(id, { member, code, endsAt: this.now() + SMS_CODE_LIFE_MS });
    const mobile = member.mobile ?? "";
    this.options.sendMessage({ to: mobile, text: `Your sign-in code is ${code}.`, code });
    return { id, destination: mobile.slice(0, -4).replace(/\d/g, "*") + mobile.slice(-4) };
  }

  private issueTokens(member: Member, session: string) {
    return issueTokens(member, { clientId, session, now: this.options.now() });
  }
}

function newCode(): string {
  return String(randomInt(1_000_000)).padStart(6, "0");
}

function take<Value>(values: Map<string, Value>, key: string): Value {
  const value = values.get(key);
  if (!value) throw new Refusal("NotAuthorizedException", "Invalid session for the user.");
  values.delete(key);
  return value;
}
