import { useEffect, useRef } from "react";
import { recaptcha } from "@/platform/recaptcha";
import { inTime } from "@/time/inTime";
import { ApiError } from "./api/ApiError";
import { getConfig, getEnvironment } from "./config";
import { logger } from "./logger";

const NO_SITE_KEY = "reCAPTCHA site key not configured";
const NOT_INITIALIZED = "Failed to initialize reCAPTCHA client";

/** For the start of the client, and again for its token. */
const ANSWER_LIMIT_MS = 10_000;

const siteKey = getConfig().RECAPTCHA_ENTERPRISE_ANDROID_KEY;
const isEndToEndTest = getEnvironment() === "e2e";

export type RecaptchaAction =
  | "sign_in"
  | "sign_up"
  | "forgot_password_migration"
  | "sign_in_after_reset"
  | "update_profile"
  | "add_receipt";

/** Gives a screen the tokens that the API's protected operations ask for. */
export function useRecaptcha() {
  const isInitialized = useRef(false);

  const initialize = async (key: string) => {
    if (isInitialized.current) return;
    await recaptcha.initialize(key);
    isInitialized.current = true;
  };

  useEffect(() => {
    if (siteKey) initialize(siteKey).catch((error) => logger.error(NOT_INITIALIZED, { error }));
    else logger.error(NO_SITE_KEY);
  }, []);

  /** Fails with an error whose message is written for the user. */
  const executeRecaptcha = async (action: RecaptchaAction): Promise<string> => {
    if (isEndToEndTest) return getConfig().RECAPTCHA_E2E_TOKEN ?? "";
    if (!siteKey) throw new Error(NO_SITE_KEY);
    const awaitAnswer = <Answer>(answer: Promise<Answer>) =>
      inTime(answer, ANSWER_LIMIT_MS, new ApiError({ wasSent: false }));
    await awaitAnswer(initialize(siteKey)).catch((error) => {
      throw new Error(NOT_INITIALIZED, { cause: error });
    });
    try {
      return await awaitAnswer(recaptcha.execute(action));
    } catch (error) {
      logger.error("Failed to execute reCAPTCHA", { error });
      throw error;
    }
  };

  return { executeRecaptcha };
}
