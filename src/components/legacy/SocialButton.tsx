/*
 * Wraps StockButton in a fixed look, with a logo picked by provider and a press that calls
 * Auth.federatedSignIn. Callers can't pass their own icon or press handler, as the props type
 * leaves both out.
 */
import { Icon } from "@/components/ui/Icon";
import { SOCIAL_LOGIN_PROVIDERS } from "@/constants";
import { Auth } from "@/services/auth";
import { logger } from "@/services/logger";
import { StockButton, type StockButtonProps } from "./StockButton";

/**
 * A provider without an entry here gets the Google logo.
 */
const LOGOS: Record<string, string> = {
  [SOCIAL_LOGIN_PROVIDERS.FACEBOOK]: "facebook-logo",
  [SOCIAL_LOGIN_PROVIDERS.APPLE]: "apple-logo",
  [SOCIAL_LOGIN_PROVIDERS.MICROSOFT]: "microsoft-logo",
};

type SocialButtonProps = Omit<StockButtonProps, "icon" | "onPress"> & { provider: string };

/** Starts the sign-in with another provider's account. */
export function SocialButton({ provider, ...props }: SocialButtonProps) {
  // A rejected sign-in ends in a logged warning, and the button itself shows no error.
  const handlePress = () =>
    Auth.federatedSignIn({ provider }).catch((error) => logger.warn("Federated sign-in failed", { error }));
  return (
    <StockButton
      accessibilityLabel={`Sign in with ${provider}`}
      {...props}
      body={{ bg: "red300", size: 48 }}
      color="white"
      disabledColor="greyPrimary"
      icon={<Icon fill="white" name={LOGOS[provider] ?? "google-logo"} />}
      onPress={handlePress}
    />
  );
}
