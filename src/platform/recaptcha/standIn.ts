import { v4 as uuid } from "uuid";
import { refuseOutsideDevelopment } from "../standIns";
import type { Recaptcha } from "./contract";

/** Stands in for the reCAPTCHA Enterprise client. Only the local server takes these tokens. */
export const recaptcha: Recaptcha = {
  async initialize() {
    refuseOutsideDevelopment("reCAPTCHA client");
  },

  async execute(action) {
    refuseOutsideDevelopment("reCAPTCHA client");
    return `dev-recaptcha:${action}:${uuid()}`;
  },
};
