/*
 * Draws a coloured message and, if allowed, lets the user fade it out. The alert's type picks a
 * row of `LOOKS` for the ground, text and icon, and goes into a context from which the body and
 * the link derive their colours. Dismissal runs from shown through fading to gone: the press
 * starts an opacity animation and a timer of the same length, and after that the component renders
 * nothing. `alertVariants` gives the same colours to a caller that has a theme at hand.
 */
import { type ComponentType, createContext, type ReactNode, useContext, useState } from "react";
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from "react-native-reanimated";
import { Icon } from "@/components/ui/Icon";
import { ALERT_TYPES, type AlertType } from "@/constants";
import { useTimeout } from "@/hooks/useTimeout";
import { Box, type BoxProps } from "./Box";
import { LinkButton } from "./LinkButton";
import { TouchableOpacity } from "./TouchableOpacity";
import { type Theme, useTheme } from "./theme";
import { Body } from "./typography";

/**
 * Shared by the opacity animation and the timer that removes the alert. If the two differed, the
 * box would vanish mid-fade or leave an empty gap behind.
 */
const FADE_MS = 200;

/**
 * The `background`, `text` and `fill` values are keys of `theme.colors`. `as const` keeps them as
 * literal types, which lets them index the theme.
 */
const LOOKS = {
  info: { background: "alertInfoLight", text: "alertInfo", icon: "info", fill: "alertInfoMedium" },
  error: { background: "alertErrorLight", text: "alertError", icon: "error", fill: "alertErrorMedium" },
  success: {
    background: "alertSuccessLight",
    text: "alertSuccess",
    icon: "tickCircle",
    fill: "alertSuccessMedium",
  },
  warning: {
    background: "alertWarningLight",
    text: "alertWarning",
    icon: "warning",
    fill: "alertWarningMedium",
  },
} as const;

/** The type of the alert around. */
export const AlertContext = createContext<{ variant?: AlertType }>({});

type AlertLinkProps = { linkTitle: string; onLinkPress: () => void };

/**
 * Further box properties are spread after the defaults of the inner box, so a caller can replace
 * its `bg` or even its `testID`.
 */
type AlertProps = BoxProps & {
  type?: AlertType;
  /**
   * A string is drawn through `AlertBody`; other nodes are drawn as given and bring their own text
   * styles.
   */
  text: ReactNode;
  heading?: string;
  /** Draws the type's icon. With null there is none. */
  icon?: ComponentType<{ name: string; fill: string }> | null;
  allowDismissal?: boolean;
  onDismiss?: () => void;
  /**
   * Partial, yet the link is drawn only when both the title and the handler are present.
   */
  linkProps?: Partial<AlertLinkProps>;
};

/** A coloured message on the page. Once dismissed it stays away for as long as its screen lives. */
export function Alert({
  type = ALERT_TYPES.WARNING,
  text,
  heading,
  icon: TypeIcon = Icon,
  allowDismissal,
  onDismiss,
  linkProps: { linkTitle, onLinkPress } = {},
  ...props
}: AlertProps) {
  const theme = useTheme();
  const { background, text: color, icon, fill } = LOOKS[type];
  const [stage, setStage] = useState<"shown" | "fading" | "gone">("shown");
  const opacity = useSharedValue(1);
  const fade = useAnimatedStyle(() => ({ opacity: opacity.get() }));
  // The delay is passed only while fading, so the move to "gone" follows a dismissal and not the
  // mount.
  useTimeout(() => setStage("gone"), stage === "fading" ? FADE_MS : undefined);

  // `onDismiss` runs at the start of the fade, while the box still takes up its room. The fading
  // stage also disables the button, which keeps a second press from reporting the dismissal again.
  const handleDismiss = () => {
    setStage("fading");
    opacity.set(withTiming(0, { duration: FADE_MS }));
    onDismiss?.();
  };

  // This has to come after the hooks above, because React needs the same hooks in the same order
  // on each render.
  if (stage === "gone") return null;
  return (
    <AlertContext value={{ variant: type }}>
      <Animated.View style={fade}>
        <Box
          alignItems="center"
          bg={background}
          borderRadius={8}
          flexDirection="row"
          p={1}
          testID={`alert-${type}`}
          {...props}
        >
          {TypeIcon && (
            <Box alignSelf="flex-start" mr="6px">
              <TypeIcon fill={theme.colors[fill]} name={icon} />
            </Box>
          )}
          <Box flex={1}>
            {!!heading && (
              <Body color={color} fontWeight="bold" mb="6px" variant={3}>
                {heading}
              </Body>
            )}
            {typeof text === "string" ? <AlertBody text={text} /> : text}
            {!!linkTitle && onLinkPress && (
              <Box mt="6px">
                <AlertLink linkTitle={linkTitle} onLinkPress={onLinkPress} />
              </Box>
            )}
          </Box>
          {allowDismissal && (
            <TouchableOpacity
              accessibilityLabel="Dismiss"
              accessibilityRole="button"
              disabled={stage === "fading"}
              hitSlop={10}
              onPress={handleDismiss}
              style={{ alignSelf: "flex-start" }}
            >
              <Icon fill={color} name="cross" />
            </TouchableOpacity>
          )}
        </Box>
      </Animated.View>
    </AlertContext>
  );
}

/**
 * Reads its colours from the nearest `AlertContext`, so it also works inside a node passed as
 * `text`. Outside an alert the context is empty and the style is undefined.
 */
export function AlertBody({ text }: { text: string }) {
  return (
    <Body style={useAlertColors()} variant={4}>
      {text}
    </Body>
  );
}

export function AlertLink({ linkTitle, onLinkPress }: AlertLinkProps) {
  return (
    <LinkButton
      color={useAlertColors()?.color}
      onPress={onLinkPress}
      title={linkTitle}
      underline
      variant={2}
    />
  );
}

/**
 * Without a variant the result is undefined, so callers need optional chaining. For "error" it
 * holds the theme's `alertErrorLight` as background and `alertError` as text colour.
 */
export function alertVariants({ variant, theme }: { variant?: AlertType; theme: Theme }) {
  const look = variant && LOOKS[variant];
  return look && { backgroundColor: theme.colors[look.background], color: theme.colors[look.text] };
}

/**
 * The context value is spread so that its `variant` key becomes the argument. As a hook, it must
 * be called unconditionally, as both callers do.
 */
function useAlertColors() {
  return alertVariants({ ...useContext(AlertContext), theme: useTheme() });
}
