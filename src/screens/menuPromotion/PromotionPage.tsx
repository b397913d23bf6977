/*
 * Draws the promotion: the product's picture with a close button over it, then a slanted panel
 * with the texts and the two answers. It keeps no state and stores nothing; what an answer does is
 * left to the callbacks it is given. The close button and "No, thanks" share one callback, so both
 * count as declining.
 */
import { observer } from "mobx-react-lite";
import { StyleSheet, useWindowDimensions, View } from "react-native";
import background from "@/assets/images/menu-promotional-modal-bg.webp";
import {
  ActionButton,
  Body,
  Box,
  DefaultImage,
  DiagonalHorizontal,
  H3,
  H4,
  HighlightHeading,
  ImgixImage,
  Screen,
  TouchableOpacity,
} from "@/components/legacy";
import { Icon } from "@/components/ui/Icon";
import { Picture } from "@/components/ui/Picture";
import type { MenuPromotion } from "@/stores/menu/Menu";
import type { Product } from "@/stores/menu/Product";

/**
 * Used for the box and for the picture in it, so the default image takes up the same room. The
 * slanted panel starts 50 above the box that follows, and so covers the picture from 280 - 50 =
 * 230 downwards.
 */
const IMAGE_HEIGHT = 280;
/**
 * The negative offsets push the mark 20 above and 25 to the left of the slanted panel's corner.
 * `as const` keeps `position` the literal "absolute", which the style type asks for instead of any
 * string.
 */
const FORWARD_MARK = { position: "absolute", top: -20, left: -25 } as const;

type PromotionPageProps = {
  promotion: MenuPromotion;
  /**
   * May lack a picture, a price or kilojoules. The `!!` before the two texts matters: an empty
   * string would otherwise be handed to a `Box` as a child, and React Native accepts text only
   * inside a text component.
   */
  product: Product;
  onAdd: () => void;
  onDecline: () => void;
};

/**
 * As an observer it redraws when an observable field it reads, such as the formatted price,
 * changes within the same product object.
 */
export const PromotionPage = observer(function PromotionPage({
  promotion,
  product,
  onAdd,
  onDecline,
}: PromotionPageProps) {
  // The picture needs its width as a number. The hook gives the new one after a rotation or a
  // resize.
  const { width } = useWindowDimensions();
  return (
    <Screen backgroundColor="black" edges={["top", "left", "right"]} scrollable>
      <Picture contentFit="fill" source={background} style={StyleSheet.absoluteFill} />
      <Box height={IMAGE_HEIGHT}>
        {product.image ? (
          <ImgixImage height={IMAGE_HEIGHT} source={{ uri: product.image }} width={width} />
        ) : (
          <DefaultImage flex={1} />
        )}
        <CloseButton onPress={onDecline} />
      </Box>

      <Box mb={2} mx={2}>
        <View aria-hidden className="absolute inset-x-0 -top-[50px] bottom-0">
          <DiagonalHorizontal height="100%" slantHeight={5} width="100%" />
          <Icon fill="neonTeal400" height={90} name="forward" style={FORWARD_MARK} width={90} />
        </View>
        <Box alignItems="center" px={2}>
          <HighlightHeading
            backgroundColor="neonTeal800"
            color="white"
            heading="Can’t decide?"
            headingLevel={H4}
          />
          <H3 color="white" my={1} textAlign="center">
            {promotion.name}
          </H3>
          <Body color="white" textAlign="center" variant={3}>
            {promotion.description}
          </Body>
          <Box flexDirection="row" justifyContent="space-around" minWidth="50%" my={1} style={{ gap: 12 }}>
            {!!product.prices.formattedPrice && (
              <Body color="white" fontWeight="bold" variant={2}>
                {product.prices.formattedPrice}
              </Body>
            )}
            {!!product.formattedKilojoules && (
              <Body color="white" variant={2}>
                {product.formattedKilojoules}
              </Body>
            )}
          </Box>
        </Box>
        <Box pb={4} px={2} style={{ gap: 12 }}>
          <ActionButton onPress={onAdd} title="Add Item" variant="light" />
          <ActionButton onPress={onDecline} title="No, thanks" variant="dark" />
        </Box>
      </Box>
    </Screen>
  );
});

/**
 * Positioned against the box it is placed in, and drawn over the picture because it comes after it
 * there. The padding is inside the touchable, so the area that takes a press is larger than the
 * icon. A radius of 16 on a box around a 32 wide icon makes the white ground a circle.
 */
function CloseButton({ onPress }: { onPress: () => void }) {
  return (
    <Box
      accessibilityLabel="Close"
      accessibilityRole="button"
      as={TouchableOpacity}
      onPress={onPress}
      p={1}
      position="absolute"
      right={0}
      top={0}
    >
      <Box bg="white" borderRadius={16}>
        <Icon height={32} name="crossCircle" width={32} />
      </Box>
    </Box>
  );
}
