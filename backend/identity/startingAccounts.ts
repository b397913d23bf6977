type StartingAccount = {
  /** The member's id in the world, and the claim `sub` of the tokens. */
  memberId: string;
  email: string;
  password: string;
  /** "legacy": an account of the old system, which its first sign-in or password reset moves into the pool. */
  signIn: "password" | "password and SMS code" | "legacy";
};

/** The accounts that are there after each start. */
export const startingAccounts = [
  {
    memberId: "5d0c7f0e-3f43-4c0b-8a55-1c1f6f3b0a01",
    email: "mia@example.com",
    password: "Mia-eats-1",
    signIn: "password",
  },
  {
    memberId: "5d0c7f0e-3f43-4c0b-8a55-1c1f6f3b0a02",
    email: "noah@example.com",
    password: "Noah-eats-2",
    signIn: "password and SMS code",
  },
  {
    memberId: "5d0c7f0e-3f43-4c0b-8a55-1c1f6f3b0a03",
    email: "olive@example.com",
    password: "Olive-eats-3",
    signIn: "legacy",
  },
  {
    memberId: "5d0c7f0e-3f43-4c0b-8a55-1c1f6f3b0a04",
    email: "ruby@example.com",
    password: "Ruby-eats-4",
    signIn: "password",
  },
] as const satisfies readonly StartingAccount[];

/** Loyalty cards from a restaurant, which a new member may bring along: number and verification code. */
export const loyaltyCards: Record<string, string> = { "6001000000000017": "4711" };
