/** Event parameters as the caller's own type has them. */
type Parameters = object | undefined;

export type MParticleEventType = "Unknown" | "Navigation" | "Transaction" | "UserPreference" | "UserContent";

export type MParticleIdentityRequest = {
  customerId?: string;
  email?: string;
  /** An identity of our own. */
  other?: string;
};

export type MParticleIdentityAnswer = {
  userId?: string;
  /** An HTTP status, or a negative number of the device library. */
  error?: { httpCode: number; body: unknown };
};

export type MParticle = {
  logEvent(name: string, type: MParticleEventType, attributes?: Parameters): void;
  logScreenEvent(name: string): void;
  /** Undefined while it knows no user. */
  getCurrentUserId(): Promise<string | undefined>;
  identify(request: MParticleIdentityRequest): Promise<MParticleIdentityAnswer>;
  login(request: MParticleIdentityRequest): Promise<MParticleIdentityAnswer>;
  logout(request: MParticleIdentityRequest): Promise<MParticleIdentityAnswer>;
};

export type GoogleAnalytics = {
  logEvent(name: string, parameters?: Parameters): Promise<void>;
  logScreenView(screen: { screen_name: string }): Promise<void>;
  setUserId(id: string): Promise<void>;
  resetAnalyticsData(): Promise<void>;
};

export type Facebook = {
  logEvent(name: string, valueToSum?: number, parameters?: Record<string, string | undefined>): void;
  logPurchase(amount: number, currency: string | undefined): void;
};
