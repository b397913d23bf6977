/*
 * Draws bold text in a rounded box, which can be tilted.
 */
import type { ReactNode } from "react";
import { Body, Box, type BoxProps } from "@/components/legacy";

type TextPillProps = BoxProps & { text: ReactNode; tiltDegrees?: number };

export function TextPill({ text, tiltDegrees = 0, color = "white", style, ...props }: TextPillProps) {
  // The other props come last and win over these defaults, as a borderRadius of 5 does over 100.
  // The style is taken out beforehand, or it would replace the rotation.
  return (
    <Box
      alignItems="center"
      borderRadius={100}
      justifyContent="center"
      overflow="hidden"
      px={1}
      py="2px"
      style={[{ transform: [{ rotate: `${tiltDegrees}deg` }] }, style]}
      {...props}
    >
      <Body color={color} fontWeight="bold" textAlign="center" variant={3}>
        {text}
      </Body>
    </Box>
  );
}
