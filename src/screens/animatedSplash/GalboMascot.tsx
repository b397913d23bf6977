/*
 * Draws the mascot as two SVG layers: a still body and, above it, a heart that can beat. Only the
 * view around the heart is animated, so the paths themselves never change. Both pictures are
 * constants of the module, created once, which lets React skip them when the component draws
 * again.
 */
import { memo } from "react";
import { View } from "react-native";
import Animated, { type CSSAnimationProperties } from "react-native-reanimated";
import { Path, Svg } from "react-native-svg";
import { colors } from "@/constants";

/**
 * Size of the picture in points and also of its viewBox, so one path unit equals one point.
 */
const MASCOT_WIDTH = 289;
const MASCOT_HEIGHT = 362;

/** How long Galbo takes to come from the boot splash's place to his own. */
export const ENTRANCE_MS = 620;

const CRUST = "#D9883F";
const CRUMB = "#FFF3D6";
/**
 * Written in the body's coordinates. The same values place the heart's view and, joined in this
 * order, form its viewBox "89 250 114 90", so the heart's path can use body coordinates too. The
 * key order therefore matters: left, top, width, height.
 */
const HEART_FRAME = { left: 89, top: 250, width: 114, height: 90 };

/** Two beats, the second one softer, and a rest. They begin after the entrance. */
const HEARTBEAT: CSSAnimationProperties = {
  animationName: {
    "0%": { transform: [{ scale: 1 }], animationTimingFunction: "ease-out" },
    "16%": { transform: [{ scale: 1.15 }], animationTimingFunction: "ease-in" },
    "32%": { transform: [{ scale: 1 }], animationTimingFunction: "ease-out" },
    "44.7%": { transform: [{ scale: 1.1 }], animationTimingFunction: "ease-in" },
    "57.4%": { transform: [{ scale: 1 }] },
    "100%": { transform: [{ scale: 1 }] },
  },
  animationDuration: 940,
  animationDelay: ENTRANCE_MS,
  animationIterationCount: "infinite",
};

/** Galbo: a pita with a fire in it, and a heart. The boot splash shows the same picture. */
export const GalboMascot = memo(function GalboMascot({
  isHeartbeatEnabled = true,
}: {
  /**
   * When false, the heart stays still at its normal size. Otherwise each round of 940 ms peaks at
   * about 150 and 420 ms and rests from about 540.
   */
  isHeartbeatEnabled?: boolean;
}) {
  return (
    <View style={{ width: MASCOT_WIDTH, height: MASCOT_HEIGHT }}>
      {BODY}
      <Animated.View style={[{ position: "absolute", ...HEART_FRAME }, isHeartbeatEnabled && HEARTBEAT]}>
        {HEART}
      </Animated.View>
    </View>
  );
});

const HEART = (
  <Svg height={HEART_FRAME.height} viewBox={Object.values(HEART_FRAME).join(" ")} width={HEART_FRAME.width}>
    <Path
      d="M148 340C110 318 89 299 89 278C89 260 104 250 121 253C133 255 141 263 146 271C150 262 158 253 171 251C188 249 203 259 203 277C203 299 184 318 148 340Z"
      fill={colors.primaryRed}
    />
  </Svg>
);

/**
 * Later paths cover earlier ones, so their order is the depth of the picture: the back of the pita
 * first, then the fire from its outer to its inner flame, and the front of the pita over their
 * lower ends, with its grill marks last.
 */
const BODY = (
  <Svg height={MASCOT_HEIGHT} viewBox={`0 0 ${MASCOT_WIDTH} ${MASCOT_HEIGHT}`} width={MASCOT_WIDTH}>
    <Path d="M8 206C32 172 88 160 146 160C206 160 258 172 281 201L270 236L20 240Z" fill={CRUST} />
    <Path d="M24 208C50 184 98 174 146 174C198 174 242 184 266 204L250 250L40 250Z" fill={colors.extraHot} />
    <Path
      d="M44 262C24 196 34 138 66 100C68 126 78 140 96 143C90 96 114 50 164 22C159 58 175 80 203 102C212 92 216 80 213 64C250 102 268 156 246 262Z"
      fill={colors.primaryRed}
    />
    <Path
      d="M86 270C68 214 76 178 99 157C103 171 111 178 122 179C117 142 131 112 157 90C159 117 174 133 192 149C201 145 206 138 208 128C226 154 230 206 210 270Z"
      fill={colors.mild}
    />
    <Path
      d="M122 270C108 228 114 202 130 189C134 198 139 201 146 201C144 177 151 161 164 148C167 167 177 179 187 192C198 212 196 240 182 270Z"
      fill={CRUMB}
    />
    <Path
      d="M36 74C42 80 42 88 36 94C30 88 30 80 36 74ZM252 52C260 60 260 70 252 78C244 70 244 60 252 52ZM88 62C92 66 92 72 88 76C84 72 84 66 88 62Z"
      fill={colors.mild}
    />
    <Path
      d="M8 206C44 240 98 249 146 248C198 247 248 235 281 201C290 290 229 359 147 360C62 361 2 296 8 206Z"
      fill={colors.orange200}
    />
    <Path
      d="M29 265L58 243M40 299L78 270M70 331L94 313M229 263L260 239M215 303L256 272M200 337L229 315"
      stroke={CRUST}
      strokeLinecap="round"
      strokeWidth={11}
    />
  </Svg>
);
