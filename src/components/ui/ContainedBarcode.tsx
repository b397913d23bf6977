import { View } from "react-native";
import { logger } from "@/services/logger";
import { ErrorBoundary } from "../ErrorBoundary";
import { Barcode, type BarcodeProps, DEFAULT_BARCODE_HEIGHT } from "./Barcode";

/** A barcode for a value from the server. One that can't be drawn leaves its place empty, and the page standing. */
export function ContainedBarcode(props: BarcodeProps) {
  return (
    <ErrorBoundary
      fallback={() => <View className="mb-1" style={{ height: props.height ?? DEFAULT_BARCODE_HEIGHT }} />}
      onError={(error) => logger.error("A barcode could not be drawn", { error })}
      resetKey={props.value}
    >
      <Barcode {...props} />
    </ErrorBoundary>
  );
}
