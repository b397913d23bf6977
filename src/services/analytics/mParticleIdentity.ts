import { mParticle } from "@/platform/analytics";
import type { MParticleIdentityAnswer, MParticleIdentityRequest } from "@/platform/analytics/contract";
import { logger } from "../logger";

const NO_COVERAGE = -1;

let identifiedUserId: string | undefined;

/** The analytics user that this run of the app has identified. */
export function getCurrentIdentifiedUser(): string | undefined {
  return identifiedUserId;
}

/** Whom the service itself takes the user for. Undefined also when it can't tell. */
export function getCurrentAnalyticsUser(): Promise<string | undefined> {
  return mParticle.getCurrentUserId().catch(() => undefined);
}

export function resetCurrentIdentity(): void {
  identifiedUserId = undefined;
}

/** Identifies the member, once in a run of the app. Only a device without coverage tries again. */
export async function identifyWithRetry(request: MParticleIdentityRequest, maxAttempts = 3): Promise<void> {
  if (identifiedUserId) return;
  for (let attempt = 1; ; attempt++) {
    const { userId, error } = await mParticle.identify(request);
    if (!error) {
      identifiedUserId = userId;
      return;
    }
    if (error.httpCode !== NO_COVERAGE || attempt >= maxAttempts) {
      const failure = describeFailure(error, attempt);
      if (failure) logger.error(failure);
      return;
    }
  }
}

type Failure = NonNullable<MParticleIdentityAnswer["error"]>;

function describeFailure({ httpCode, body }: Failure, attempts: number): string | undefined {
  switch (httpCode) {
    case 200:
      return undefined;
    case NO_COVERAGE:
      return `mParticle IDSync failed after ${attempts} attempts`;
    // Another identification is under way, or there were too many.
    case -2:
    case 429:
      return "mParticle IDSync too frequent, should call once in entire session and retry once a time. check the implemntation";
    // The request was not valid.
    case -4:
    case 400:
      return `mParticle IDSync failed, reason: ${body}`;
    default:
      return `mParticle IDSync failed, unknown error, reason: ${body}`;
  }
}
