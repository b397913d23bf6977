/**
 * Names the platforms in the spelling of React Native's `Platform.OS`.
 */
export const PLATFORMS = {
  ANDROID: "android",
  IOS: "ios",
  WEB: "web",
} as const;
