/*
 * Gathers the app's icons into one table of components that take the same props, so a caller can
 * swap one for another. `glyph` gives filled shapes, `outline` lines, `createPngIcon` bitmaps, and
 * the artwork covers what needs several shapes or fixed colours. These makers run once as the
 * module loads, which keeps each component's identity stable between renders. How an icon takes
 * colour depends on its maker: a glyph with its own colour ignores `fill`, so `pickupOrderWhite`
 * stays white; an outline uses `fill` for its line if no `stroke` is given; a bitmap drops both.
 */
import payAmex from "@/assets/icons/pay-amex.png";
import payMastercard from "@/assets/icons/pay-mastercard.png";
import payVisa from "@/assets/icons/pay-visa.png";
import { colors } from "@/constants";
import {
  ClosedRestaurantMarker,
  CourierMark,
  chevronBand,
  LoyaltyBadge,
  LoyaltyLogo,
  LoyaltyLogoWithText,
  menuTile,
  monogram,
  RestaurantMarker,
  TrackingDot,
  WhiteFade,
} from "./artwork";
import { createPngIcon } from "./createPngIcon";
import { type Drawing, glyph, outline } from "./drawing";

export type { Drawing } from "./drawing";

/** All icons by name. `Icon` draws them by name too, in the app's colours. */
export const icons = {
  // Chevrons and arrows
  angleDown: glyph("caret-down-bold"),
  angleLeft: glyph("caret-left-bold"),
  angleRight: glyph("caret-right-bold"),
  angleUp: glyph("caret-up-bold"),
  arrowRight: glyph("arrow-right-bold"),
  forward: glyph("caret-double-right-bold"),
  keyboardArrowDown: glyph("caret-down"),
  externalLink: glyph("arrow-square-out"),

  // Actions and controls
  add: glyph("plus-bold"),
  minus: glyph("minus-bold"),
  trash: glyph("trash"),
  cross: glyph("x-bold"),
  crossCircle: glyph("x-circle"),
  clear: glyph("x-circle-fill"),
  check: glyph("check"),
  tick: glyph("check-bold"),
  tickCircle: glyph("check-circle"),
  roundTick: glyph("check-circle-fill"),
  checkboxChecked: glyph("check-square-fill"),
  checkboxDefault: glyph("square"),
  search: glyph("magnifying-glass"),
  share: glyph("export"),
  visibility: glyph("eye"),
  visibilityOff: glyph("eye-slash"),
  ellipses: glyph("dots-three-bold"),
  cog: glyph("gear-six"),
  preferences: glyph("sliders-horizontal"),
  imgUpload: glyph("camera-plus"),
  logOut: glyph("sign-out"),

  // Bottom tabs: lines, to be drawn with a stroke and no fill
  tabHome: outline("M3 11.5 12 4l9 7.5M5.5 9.5V20h13V9.5M10 20v-5.5h4V20"),
  tabMenu: outline("M5 3.5v5a2.75 2.75 0 0 0 5.5 0v-5M7.75 3.5v17M18 20.5v-17c-2.2 1-3.5 4.6-3.5 10H18"),
  tabOrders: outline("M5.5 8h13l1 12.5h-15zM9 10.5V6.8a3 3 0 0 1 6 0v3.7"),
  tabPerks: outline("m12 3.5 2.6 5.4 5.9.8-4.3 4.1 1.1 5.9-5.3-2.9-5.3 2.9 1.1-5.9-4.3-4.1 5.9-.8z"),
  tabMore: outline("M4 7h16M4 12h16M4 17h16"),

  // Navigation, account and profile
  accountHeart: glyph("heart"),
  accountHelp: glyph("question"),
  accountLocation: glyph("map-pin"),
  accountOffers: glyph("tag"),
  accountOrders: glyph("handbag-simple"),
  accountPayment: glyph("credit-card"),
  accountPoints: glyph("star"),
  accountProfile: glyph("user"),
  accountReceipt: glyph("receipt"),
  accountShop: glyph("storefront"),
  avatar: glyph("user-fill"),
  user: glyph("user"),
  users: glyph("users"),
  favourites: glyph("heart"),
  heartFilled: glyph("heart-fill"),
  heartOutline: glyph("heart"),
  help: glyph("lifebuoy"),
  questionCircle: glyph("question"),
  bell: glyph("bell"),
  phone: glyph("phone"),
  home: glyph("house"),
  menu: glyph("fork-knife"),
  orders: glyph("handbag-simple"),
  perks: glyph("star"),
  pointsStatement: glyph("list-bullets"),
  receipt: glyph("receipt"),
  wallet: glyph("wallet"),

  // Order types and times
  pickup: glyph("handbag-simple"),
  pickupOrder: glyph("handbag-simple"),
  pickupOrderWhite: glyph("handbag-simple", colors.white),
  delivery: glyph("moped"),
  deliveryOrder: glyph("moped"),
  deliveryOrderWhite: glyph("moped", colors.white),
  deliveryHouse: glyph("house"),
  deliveryScooter: glyph("moped"),
  dineIn: glyph("fork-knife"),
  dineInOrder: glyph("fork-knife"),
  dineInOrderWhite: glyph("fork-knife", colors.white),
  clock: glyph("clock"),
  schedule: glyph("calendar-dots"),

  // Places
  location: glyph("map-pin"),
  locationArrow: glyph("navigation-arrow"),
  markerWithLine: glyph("map-pin-line"),
  nearMe: glyph("navigation-arrow-fill"),
  galbo: RestaurantMarker,
  galboGrey: ClosedRestaurantMarker,
  wifi: glyph("wifi-high"),

  // Payment, gifts and offers
  card: glyph("credit-card"),
  applepay: glyph("contactless-payment"),
  googleLogo: monogram("G"),
  paypalLogo: monogram("P"),
  payGift: glyph("gift"),
  giftCard: glyph("gift"),
  gift: glyph("gift"),
  coupon: glyph("ticket"),
  barcode: glyph("barcode"),
  amex: createPngIcon(payAmex),
  mc: createPngIcon(payMastercard),
  visa: createPngIcon(payVisa),

  // Sign-in providers
  appleLogo: monogram("A"),
  facebookLogo: monogram("F"),
  microsoftLogo: monogram("M"),

  // The loyalty programme
  duredorivuLogo: LoyaltyLogo,
  duredorivuLogoMini: LoyaltyLogo,
  duredorivuLogoTwoColor: LoyaltyBadge,
  duredorivuLogoWithText: LoyaltyLogoWithText,

  // Dietary marks
  noDairy: glyph("drop-slash"),
  noGluten: glyph("grains-slash"),
  vegan: glyph("plant"),
  vegetarian: glyph("leaf"),

  // Kinds of message
  info: glyph("info"),
  warning: glyph("warning"),
  error: glyph("warning-circle"),

  // Order tracking
  trackingDot: TrackingDot,
  uberLogo: CourierMark,

  // Decorations and placeholders
  flameFilled: glyph("fire-simple-fill"),
  flames: glyph("fire-fill"),
  redFlame: glyph("fire-fill", colors.primaryRed),
  redPattern: chevronBand(4),
  redPatternFull: chevronBand(9),
  triangle: glyph("triangle-fill"),
  whiteBottomFade: WhiteFade,
  optionPlaceHolder: menuTile(colors.warmWhite5),
  menuBlue: menuTile(colors.bluePrimary),
  menuGreen: menuTile(colors.greenPrimary),
  menuOrange: menuTile(colors.orangePrimary),
  menuPink: menuTile(colors.pinkPrimary),
  menuRed: menuTile(colors.redPrimary),
  menuYellow: menuTile(colors.yellowPrimary),
} satisfies Record<string, Drawing>;

/**
 * The exact names in the table, which `satisfies` keeps while it checks that each entry can be
 * drawn; annotating the table as a `Record<string, Drawing>` would reduce this to `string`.
 * Renaming an entry therefore turns uses of the old name into type errors wherever this type is
 * asked for. A key also settles the hyphenated spelling that `iconPropTypes` accepts without a
 * warning: `angleDown` gives `angle-down`, and `duredorivuLogoTwoColor` gives
 * `duredorivu-logo-two-color`. Names that share a shape, such as `pickup` and `orders`, are still
 * separate components, so switching between them mounts a new icon.
 */
export type IconName = keyof typeof icons;
