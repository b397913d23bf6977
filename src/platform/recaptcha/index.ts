import { v4 as uuid } from "uuid";
import { getEnvironment } from "@/services/config";
import type { Recaptcha } from "./contract";

/**
 * Stands in for the reCAPTCHA Enterprise client, which the app doesn't have yet. Only the local server takes these
 * tokens, so a build for real members refuses to start it.
 */
export const recaptcha: Recaptcha = {
  async initialize() {
    if (["production", "staging"].includes(getEnvironment())) throw new Error("No reCAPTCHA client");
  },

  async execute(action) {
    return `dev-recaptcha:${action}:${uuid()}`;
  },
};
