import type { IdentityPool } from "./IdentityPool";
import { Refusal } from "./Refusal";

/** Answers one call of the real pool's JSON protocol; `operation` comes from its x-amz-target header. */
export function answerIdentityCall(pool: IdentityPool, operation: string, input: object): Response {
  try {
    const carryOut = operations[operation];
    if (!carryOut) throw new Refusal("UnknownOperationException", `No ${operation} here`);
    return Response.json(carryOut(pool, input as never));
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
    return Response.json({ __type: error.name, message: error.message }, { status: 400 });
  }
}

type ChallengeAnswer = {
  ChallengeName: string;
  Session?: string;
  ChallengeResponses: Record<string, string>;
};

const operations: Record<string, (pool: IdentityPool, input: never) => object> = {
  InitiateAuth(pool, { AuthParameters }: { AuthParameters: { USERNAME: string; SRP_A: string } }) {
    const { memberId, salt, serverNumber, secret } = pool.challengePassword(
      AuthParameters.USERNAME,
      BigInt(`0x${AuthParameters.SRP_A}`),
    );
    return {
      ChallengeName: "PASSWORD_VERIFIER",
      ChallengeParameters: {
        USERNAME: memberId,
        USER_ID_FOR_SRP: memberId,
        SALT: salt.toString(16),
        SRP_B: serverNumber.toString(16),
        SECRET_BLOCK: secret,
      },
    };
  },

  RespondToAuthChallenge(pool, { ChallengeName, Session = "", ChallengeResponses }: ChallengeAnswer) {
    const { SMS_MFA_CODE = "" } = ChallengeResponses;
    if (ChallengeName === "SMS_MFA")
      return { AuthenticationResult: pool.proveSmsCode(Session, SMS_MFA_CODE) };

    const { tokens, smsChallenge } = pool.provePassword({
      secret: ChallengeResponses.PASSWORD_CLAIM_SECRET_BLOCK ?? "",
      time: ChallengeResponses.TIMESTAMP ?? "",
      signature: ChallengeResponses.PASSWORD_CLAIM_SIGNATURE ?? "",
    });
    if (!smsChallenge) return { AuthenticationResult: tokens };
    return {
      ChallengeName: "SMS_MFA",
      Session: smsChallenge.id,
      ChallengeParameters: {
        CODE_DELIVERY_DELIVERY_MEDIUM: "SMS",
        CODE_DELIVERY_DESTINATION: smsChallenge.destination,
      },
    };
  },

  GetTokensFromRefreshToken: (pool, { RefreshToken }: { RefreshToken: string }) => ({
    AuthenticationResult: pool.refresh(RefreshToken),
  }),

  RevokeToken(pool, { Token }: { Token: string }) {
    pool.endSession(Token);
    return {};
  },

  ForgotPassword: (pool, { Username }: { Username: string }) => ({
    CodeDeliveryDetails: {
      AttributeName: "email",
      DeliveryMedium: "EMAIL",
      Destination: pool.sendResetCode(Username).destination,
    },
  }),

  ConfirmForgotPassword(
    pool,
    {
      Username,
      ConfirmationCode,
      Password,
    }: { Username: string; ConfirmationCode: string; Password: string },
  ) {
    pool.resetPassword(Username, ConfirmationCode, Password);
    return {};
  },
};
