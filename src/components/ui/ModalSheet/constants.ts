import type { ViewStyle } from "react-native";
import { colors } from "@/constants";

export const DEFAULT_SNAP_POINTS = ["100%"];

export const MODAL_BACKGROUND_COLOR = colors.flameGrillBlack;

export const MODAL_CONTENT_BACKGROUND_COLOR = colors.warmWhite2;

export const MODAL_BORDER_RADIUS = 24;

export const BACKDROP_OPACITY = 0.5;

/** What the floating header's buttons and padding add up to. */
export const FLOATING_HEADER_HEIGHT = 68;

export const STICKY_FOOTER_HEIGHT = 64;

/** Between the field that is typed in and a footer: enough for the field's own error. */
export const ROOM_ABOVE_FOOTER = 24;

/** Long enough for the keyboard, or an error that has just appeared, to take its room. */
export const SETTLING_MS = 300;

export const DEFAULT_MODAL_CONFIG = {
  index: 0,
  enablePanDownToClose: true,
  enableOverDrag: true,
  enableDynamicSizing: false,
};

export const MODAL_HANDLE_STYLE: ViewStyle = { display: "none" };

const TOP_CORNERS = { borderTopLeftRadius: MODAL_BORDER_RADIUS, borderTopRightRadius: MODAL_BORDER_RADIUS };

export const MODAL_STYLE: ViewStyle = { ...TOP_CORNERS, overflow: "hidden" };

export const CONTENT_BACKGROUND_STYLE = getModalBackgroundStyle(MODAL_CONTENT_BACKGROUND_COLOR);

export function getModalBackgroundStyle(backgroundColor: string = MODAL_BACKGROUND_COLOR): ViewStyle {
  // The library rounds the lower corners too.
  return { borderRadius: 0, ...TOP_CORNERS, backgroundColor };
}
