/*
 * Covers the menu with a dark layer that closes on a tap, and centres a pinchable picture on it.
 * The picture sits in a pressable of its own that does nothing: it takes the taps on the picture,
 * which would otherwise reach the layer and close it.
 */
import { useWindowDimensions } from "react-native";
import { Flex } from "@/components/legacy/Box";
import { Picture } from "@/components/ui/Picture";
import { Pressable } from "@/components/ui/Pressable";
import { PinchableZoom } from "./PinchableZoom";

/**
 * A window 400 wide gives a square of 240, which PinchableZoom first shows at 1.5 times that, 360,
 * so it still fits the width.
 */
const SHARE_OF_WIDTH = 0.6;

/** A product's picture over the dimmed menu. A tap beside it closes it. */
export function ProductImageZoom({ uri, onClose }: { uri: string; onClose(): void }) {
  const size = useWindowDimensions().width * SHARE_OF_WIDTH;
  return (
    <Flex className="absolute inset-0 bg-black/50">
      <Pressable
        accessibilityLabel="Close picture"
        accessibilityRole="button"
        activeOpacity={1}
        className="flex-1"
        onPress={onClose}
      >
        <PinchableZoom>
          <Pressable accessible={false} activeOpacity={1} onPress={() => {}}>
            <Picture contentFit="contain" source={{ uri }} style={{ width: size, height: size }} />
          </Pressable>
        </PinchableZoom>
      </Pressable>
    </Flex>
  );
}
