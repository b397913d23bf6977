import type { ReactNode } from "react";
import { openUrl } from "@/services/links";
import type { TextStyleProps, TypographyProps } from "./resolveStyleProps";
import { A } from "./typography";

type WebLinkProps = TextStyleProps &
  TypographyProps & { children: ReactNode; href: string; onPress?: () => void };

/** Opens an address outside the app. One that can't be opened shows nothing. */
export function WebLink({ href, onPress, ...props }: WebLinkProps) {
  const handlePress = () => {
    onPress?.();
    openUrl(href).catch(() => {});
  };
  return <A {...props} accessibilityRole="link" onPress={handlePress} />;
}
