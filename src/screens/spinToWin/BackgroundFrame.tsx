import type { ReactNode } from "react";
import { View } from "react-native";
import { Box, type BoxProps, DiagonalHorizontal } from "@/components/legacy";
import { FRAME_COLOR_VARIANTS } from "@/constants";
import { BottomBarSVG, Flame, Pepper } from "./frameDrawings";

type BackgroundFrameProps = BoxProps & {
  children: ReactNode;
  showPepper?: boolean;
  showFireIcon?: boolean;
  showBottomBar?: boolean;
  fill?: (typeof FRAME_COLOR_VARIANTS)[keyof typeof FRAME_COLOR_VARIANTS];
};

/** A coloured ground whose slanted edges reach beyond its box. */
export function BackgroundFrame({
  children,
  showPepper = false,
  showFireIcon = false,
  showBottomBar = true,
  fill = FRAME_COLOR_VARIANTS.pink,
  ...props
}: BackgroundFrameProps) {
  return (
    <Box bg={fill.container} {...props}>
      <View aria-hidden className="pointer-events-none absolute inset-0 justify-center">
        <DiagonalHorizontal
          fill={fill.container}
          height={50}
          left="-2px"
          position="absolute"
          right="-2px"
          style={{ transform: [{ rotate: "1deg" }] }}
          top="-25px"
        />
        {showPepper && (
          <View className="absolute bottom-full left-0">
            <Pepper fill={fill} />
          </View>
        )}
        {showFireIcon && (
          <View className="aspect-[48/133] h-full max-h-[500px] self-start">
            <Flame fill={fill.fireSymbol} height="100%" preserveAspectRatio="xMinYMid" width="100%" />
          </View>
        )}
        {showBottomBar && <BottomBarSVG bottom="-29px" fill={fill} height={30} position="absolute" />}
      </View>
      {children}
    </Box>
  );
}
