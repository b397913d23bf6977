import { createContext, useContext } from "react";
// biome-ignore lint/style/noRestrictedImports: the one place that gives a plain text its typeface.
import { Text as PlainText, type TextProps as PlainTextProps, Platform } from "react-native";

/** How far a text follows the phone's text size where what holds it can't grow along. */
const LARGEST_SCALES = { slight: 1.3, moderate: 1.5 };

type TextProps = PlainTextProps & { growth?: keyof typeof LARGEST_SCALES };

/** Text in the app's own typeface. A run inside another keeps what the outer one looks like. */
export function Text({ className, growth, ...otherProps }: TextProps) {
  const isRun = useContext(InsideText);
  const props = growth ? { maxFontSizeMultiplier: LARGEST_SCALES[growth], ...otherProps } : otherProps;
  if (isRun) return <PlainText className={className} {...props} />;
  return (
    <InsideText value={true}>
      <PlainText className={`body-text ${className ?? ""}`} {...getLiveRegion(props)} {...props} />
    </InsideText>
  );
}

const InsideText = createContext(false);

/** Of `aria-live` Android's texts know only the older name. */
function getLiveRegion({ "aria-live": live }: PlainTextProps): PlainTextProps | undefined {
  if (!live || Platform.OS === "web") return undefined;
  return { accessibilityLiveRegion: live === "off" ? "none" : live };
}
