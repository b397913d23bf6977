import { createContext, useContext } from "react";
// biome-ignore lint/style/noRestrictedImports: the one place that gives a plain text its typeface.
import { Text as PlainText, Platform, type TextProps } from "react-native";

/** Text in the app's own typeface. A run inside another keeps what the outer one looks like. */
export function Text({ className, ...props }: TextProps) {
  const isRun = useContext(InsideText);
  if (isRun) return <PlainText className={className} {...props} />;
  return (
    <InsideText value={true}>
      <PlainText className={`body-text ${className ?? ""}`} {...getLiveRegion(props)} {...props} />
    </InsideText>
  );
}

const InsideText = createContext(false);

/** Of `aria-live` Android's texts know only the older name. */
function getLiveRegion({ "aria-live": live }: TextProps): TextProps | undefined {
  if (!live || Platform.OS === "web") return undefined;
  return { accessibilityLiveRegion: live === "off" ? "none" : live };
}
