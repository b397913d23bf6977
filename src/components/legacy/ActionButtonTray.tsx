import type { ReactNode } from "react";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { Box } from "./Box";
import type { Color, Length } from "./resolveStyleProps";
import { Body } from "./typography";

type ActionButtonTrayProps = {
  actionButton?: ReactNode;
  secondaryActionButton?: ReactNode;
  /** In place of the two buttons. */
  children?: ReactNode;
  label?: string;
  price?: string;
  kilojoules?: string;
  showBoxShadow?: boolean;
  backgroundColor?: Color;
  /** The room under the buttons. Without it there is some only where the device keeps none. */
  mb?: Length;
};

/** The strip at the foot of a screen that holds its main action: a `Screen`'s footer. */
export function ActionButtonTray({
  actionButton,
  secondaryActionButton,
  children,
  label,
  price,
  kilojoules,
  showBoxShadow = true,
  backgroundColor = "white",
  mb,
}: ActionButtonTrayProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <Box bg={backgroundColor} boxShadow={showBoxShadow ? "0 -2px 10px rgba(0, 0, 0, 0.1)" : undefined}>
      {!!(label || price || kilojoules) && (
        <Box flexDirection="row" mt={1} mx="18px">
          <Body style={{ flex: 1 }} variant={4}>
            {label}
          </Body>
          <Body variant={4}>{price}</Body>
          <Body color="greyPrimary" ml="6px" variant={4}>
            {kilojoules}
          </Body>
        </Box>
      )}
      <Box mb={mb ?? (bottom > 0 ? 0 : 1)} mt={1} mx="18px">
        {children ?? (
          <Box flexDirection="row">
            <Box flex={1}>{actionButton}</Box>
            {!!secondaryActionButton && (
              <Box flex={1} ml="6px">
                {secondaryActionButton}
              </Box>
            )}
          </Box>
        )}
      </Box>
      {/* The tray's colour goes on under the device's bottom edge. */}
      <Box bg={backgroundColor} height={100} mb={-100} />
    </Box>
  );
}
