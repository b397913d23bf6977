import { useId } from "react";
import { Circle, Defs, G, LinearGradient, Path, Rect, Stop, Text } from "react-native-svg";
import { colors } from "@/constants";
import { Canvas } from "./Canvas";
import type { Drawing, DrawingProps } from "./drawing";
import { glyphPaths } from "./glyphPaths";

/** The letters of `monogram`, as lines. */
const INITIALS = {
  A: "M8.5 16 12 7.5l3.5 8.5m-5.9-2.4h4.8",
  F: "M9.75 16.5v-9h5.25m-5.25 4.4h4.25",
  G: "M15 8.7a4.4 4.4 0 1 0 1.4 3.5h-3.9",
  M: "M8 16V8l4 5.5L16 8v8",
  P: "M9.75 16.5v-9h3a2.75 2.75 0 0 1 0 5.5h-3",
};

const CHEVRON_WIDTH = 361 / 9;
const CHEVRON_BAND_HEIGHT = 43;

/** A pin with the brand's flame. Its point is at the foot of the box, whatever shape that has. */
export function RestaurantMarker({
  fill = colors.black,
  flameColor = colors.primaryRed,
  ...props
}: DrawingProps & { flameColor?: string }) {
  return (
    <Canvas preserveAspectRatio="xMidYMax meet" viewBox="0 0 24 30" {...props}>
      <Path d="M12 30C5 23.5.5 18.5.5 12a11.5 11.5 0 0 1 23 0c0 6.5-4.5 11.5-11.5 18z" fill={fill} />
      <Circle cx={12} cy={12} fill={colors.white} r={9} />
      <Flame color={flameColor} size={15} x={12} y={11.7} />
    </Canvas>
  );
}

export function ClosedRestaurantMarker(props: DrawingProps) {
  return <RestaurantMarker {...props} fill={colors.grey30} flameColor={colors.grey50} />;
}

/** A red voucher. It keeps its colours, which stand on black as well as on white. */
export function LoyaltyLogo(props: DrawingProps) {
  return (
    <Canvas viewBox="0 0 32 24" {...props}>
      <Voucher />
    </Canvas>
  );
}

export function LoyaltyLogoWithText(props: DrawingProps) {
  return (
    <Canvas viewBox="0 0 124 24" {...props}>
      <Voucher />
      <Text fontFamily="ReravoDaro-Zazovuz" fontSize={19} x={37} y={18}>
        Zesta-Perks
      </Text>
    </Canvas>
  );
}

/** A white coin, for a red ground. */
export function LoyaltyBadge(props: DrawingProps) {
  return (
    <Canvas {...props}>
      <Circle cx={12} cy={12} fill={colors.white} r={12} />
      <Circle cx={12} cy={12} fill="none" r={10.2} stroke={colors.primaryRed} strokeWidth={0.9} />
      <Flame color={colors.primaryRed} size={15} x={12} y={11.7} />
    </Canvas>
  );
}

/** White, for the red banner of an order that is on its way. */
export function TrackingDot(props: DrawingProps) {
  return (
    <Canvas {...props}>
      <Circle cx={12} cy={12} fill={colors.white} opacity={0.4} r={12} />
      <Circle cx={12} cy={12} fill={colors.white} r={7} />
    </Canvas>
  );
}

/** A parcel in a hurry: it stands for whichever service delivers. */
export function CourierMark(props: DrawingProps) {
  return (
    <Canvas viewBox="0 4 24 16" {...props}>
      <Path d="M9 6h5v4.5l1.5-1 1.5 1V6h5v12H9zM1 8.2h6v1.6H1zm2 3h4v1.6H3zm-2 3h6v1.6H1z" />
    </Canvas>
  );
}

/** Stretches over its box, from clear at the top to white at the foot. */
export function WhiteFade(props: DrawingProps) {
  const id = useId();
  return (
    <Canvas preserveAspectRatio="none" {...props}>
      <Defs>
        <LinearGradient id={id} x1={0} x2={0} y1={0} y2={1}>
          <Stop offset={0} stopColor={colors.white} stopOpacity={0} />
          <Stop offset={1} stopColor={colors.white} />
        </LinearGradient>
      </Defs>
      <Rect fill={`url(#${id})`} height={24} width={24} />
    </Canvas>
  );
}

/** Another company's initial in a ring: the app carries nobody else's logo. */
export function monogram(initial: keyof typeof INITIALS): Drawing {
  return function Monogram({ fill = colors.black, stroke = fill, ...props }) {
    return (
      <Canvas {...props}>
        <Circle cx={12} cy={12} fill="none" r={10} stroke={stroke} strokeWidth={1.5} />
        <Path d={INITIALS[initial]} fill="none" stroke={stroke} strokeWidth={2} />
      </Canvas>
    );
  };
}

/** Red chevrons side by side, stretched over the box. */
export function chevronBand(count: number): Drawing {
  return function ChevronBand(props) {
    const zigzag = (top: number, thickness: number) =>
      `M0 ${top + 17}${`l${CHEVRON_WIDTH / 2}-17 ${CHEVRON_WIDTH / 2} 17`.repeat(count)}v${thickness}${`l-${CHEVRON_WIDTH / 2}-17-${CHEVRON_WIDTH / 2} 17`.repeat(count)}z`;
    return (
      <Canvas
        preserveAspectRatio="none"
        viewBox={`0 0 ${count * CHEVRON_WIDTH} ${CHEVRON_BAND_HEIGHT}`}
        {...props}
      >
        <Path d={zigzag(2, 11)} fill={colors.primaryRed} />
        <Path d={zigzag(23, 20)} fill={colors.red2} />
      </Canvas>
    );
  };
}

/** Knife and fork on a tile of this colour. */
export function menuTile(color: string): Drawing {
  return function MenuTile(props) {
    return (
      <Canvas viewBox="-64 -64 384 384" {...props}>
        <Rect fill={color} height={384} rx={80} width={384} x={-64} y={-64} />
        <Path d={glyphPaths["fork-knife"]} fill={colors.white} />
      </Canvas>
    );
  };
}

function Voucher() {
  return (
    <G>
      <Path
        d="M4 1h24a4 4 0 0 1 4 4v3.5a3.5 3.5 0 0 0 0 7V19a4 4 0 0 1-4 4H4a4 4 0 0 1-4-4v-3.5a3.5 3.5 0 0 0 0-7V5a4 4 0 0 1 4-4z"
        fill={colors.primaryRed}
      />
      <Flame color={colors.white} size={18} x={16} y={11.8} />
    </G>
  );
}

/** Centred on the point. */
function Flame({ color, size, x, y }: { color: string; size: number; x: number; y: number }) {
  const transform = `translate(${x - size / 2} ${y - size / 2}) scale(${size / 256})`;
  return <Path d={glyphPaths["fire-fill"]} fill={color} transform={transform} />;
}
