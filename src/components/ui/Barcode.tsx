import Code128 from "jsbarcode/bin/barcodes/CODE128/CODE128_AUTO";
import { useMemo, useState } from "react";
import { View } from "react-native";
import { Path, Svg } from "react-native-svg";
import { colors } from "@/constants";

export const DEFAULT_BARCODE_HEIGHT = 100;

const INVALID_FORMAT = "Invalid barcode format.";
const INVALID_VALUE = "Invalid barcode for selected format.";

const encoders = new Map([["CODE128", Code128]]);

export type BarcodeProps = {
  value: string;
  format?: string;
  height?: number;
  /** For the encoder. The bars are as wide as the container lets them be. */
  lineWidth?: number;
  testID?: string;
};

/** Throws for a value that it can't draw. For one that comes from the server, take `ContainedBarcode`. */
export function Barcode({
  value,
  format = "CODE128",
  height = DEFAULT_BARCODE_HEIGHT,
  lineWidth = 1.5,
  testID,
}: BarcodeProps) {
  const [width, setWidth] = useState(0);
  const modules = useMemo(() => encode(value, format, lineWidth), [value, format, lineWidth]);
  const bars = useMemo(() => traceBars(modules, width, height), [modules, width, height]);

  return (
    <View
      className="mb-1 w-full"
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={{ height }}
      testID={testID}
    >
      {width > 0 && (
        <Svg height={height} width={width}>
          <Path d={bars} fill={colors.flameGrillBlack} />
        </Svg>
      )}
    </View>
  );
}

function encode(value: string, format: string, lineWidth: number): string {
  const Encoder = encoders.get(format);
  if (!Encoder) throw new Error(INVALID_FORMAT);
  const encoder = failAs(INVALID_FORMAT, () => new Encoder(value, { lineWidth }));
  if (!encoder.valid()) throw new Error(INVALID_VALUE);
  // The encoder's check skips the first character; a bad one shows only now.
  return failAs(INVALID_VALUE, () => encoder.encode().data);
}

function failAs<Result>(message: string, work: () => Result): Result {
  try {
    return work();
  } catch (cause) {
    throw new Error(message, { cause });
  }
}

/** One rectangle for each run of dark modules. Rounding down keeps the last one inside the width. */
function traceBars(modules: string, width: number, height: number): string {
  const moduleWidth = Math.floor((width / modules.length) * 100) / 100;
  return Array.from(modules.matchAll(/1+/g), ({ 0: run, index }) => {
    const barWidth = moduleWidth * run.length;
    const x = (index + run.length) * moduleWidth - barWidth;
    return `M${x},0h${barWidth}v${height}h-${barWidth}z`;
  }).join(" ");
}
