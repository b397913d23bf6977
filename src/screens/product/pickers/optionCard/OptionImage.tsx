/*
 * Draws an option's picture at the given size, or a white shape on teal when it has none. Screen
 * readers skip it, so they depend on the text that the card and the row put beside it.
 */
import Svg, { Path } from "react-native-svg";
import { Box, ImgixImage } from "@/components/legacy";
import type { ShownOption } from "./shownOption";

/**
 * The coordinates belong to the 129 by 187 viewBox below, so the two have to change together.
 */
const CHILLI =
  "M113 0l16 9c-12 9-19 19-21 31 12 9 15 24 11 43C107 139 62 178 0 187c36-28 47-63 52-104 3-27 16-44 39-46 3-15 10-27 22-37Z";

type OptionImageProps = { option: ShownOption; width: number; height: number; showHighlight?: boolean };

export function OptionImage({ option, width, height, showHighlight = false }: OptionImageProps) {
  // The border is as wide when transparent as when green, so checking an option doesn't shift the
  // picture.
  return (
    <Box
      alignItems="center"
      aria-hidden
      borderColor={showHighlight ? "neonGreen" : "transparent"}
      borderRadius={6}
      borderWidth={2}
      height={height}
      justifyContent="center"
      opacity={option.disabled ? 0.3 : 1}
      overflow="hidden"
      width={width}
    >
      {option.image ? (
        <ImgixImage height={height} source={{ uri: option.image }} width={width} />
      ) : (
        <Box alignItems="center" bg="neonTeal100" height={height} justifyContent="center" width={width}>
          <Svg height={50} viewBox="0 0 129 187" width={50}>
            <Path d={CHILLI} fill="white" />
          </Svg>
        </Box>
      )}
    </Box>
  );
}
