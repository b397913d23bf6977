/** By the build's country code. */
export const PLAY_STORE_URLS = {
  AU: "https://play.google.com/store/apps/details?id=app.ardel.ordering",
  NZ: "https://play.google.com/store/apps/details?id=app.ardel.ordering.nz",
} as const;

/**
 * Has the same upper-case keys as `PLAY_STORE_URLS`. A `MARKET` value such as "au" is lower case
 * and finds nothing here unless it is converted first.
 */
export const APP_STORE_URLS = {
  AU: "https://apps.apple.com/au/app/ardels/id0000000001",
  NZ: "https://apps.apple.com/nz/app/ardels/id0000000002",
} as const;

export const APP_QR_CODE_URL = "https://go.ardels.example/app";

/**
 * `INTERNAL` holds bare paths, `EXTERNAL` full addresses. Importing this name hides the global
 * `URL` class in the importing module.
 */
export const URL = {
  INTERNAL: {
    OUR_STORY: "/our-story",
  },
  EXTERNAL: {
    SPOTIFY: "https://music.example/ardels",
    HELP: "https://help.ardels.example/hc/en-au/requests/new",
  },
} as const;

export const ZENDESK_HELP_URL = "https://help.ardels.example/hc/en-us";

/**
 * Opens the same request page as `URL.EXTERNAL.HELP`, but the query also picks the ticket form.
 */
export const ZENDESK_CONTACT_US_URL =
  "https://help.ardels.example/hc/en-au/requests/new?ticket_form_id=360000000001";

/** A path on the chain's web site. */
export const SPIN_TO_WIN_INFO_URL = "/spin-to-win/info";
