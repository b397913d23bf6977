/*
 * Holds the layout and behaviour shared by both forms of the menu card, which pass in their text
 * components as look and, if they want one, a fixed height. The picture with its badge comes
 * first, then the title and details, with the number in the cart beside them. A press is tracked
 * here before it goes on to the caller, so callers need not report PRODUCT_CLICKED themselves.
 */
import type { ComponentProps, ComponentType, ReactNode } from "react";
import {
  Badge,
  Body,
  type BodyExtraSmall,
  Box,
  DefaultImage,
  ImgixImage,
  TouchableOpacity,
} from "@/components/legacy";
import { ANALYTICS_EVENTS } from "@/constants";
import { analytics } from "@/services/analytics";
import { Tags } from "./Tags";

const TALL_ASPECT_RATIO = 27 / 46;

export type MenuItemCardProps = {
  title: string;
  image?: string;
  /**
   * Called after the click has been tracked, and not at all while the product is unavailable.
   */
  onPress: () => void;
  formattedPrice: string;
  formattedKilojoules?: string;
  formattedDietaryPreferencesList: readonly string[];
  /** Says "From" above the price. */
  hasVariablePrice?: boolean;
  quantityInCart?: number;
  /** Leaves out price, energy and tags. */
  hideCartInfo?: boolean;
  /** This and the category are for analytics. */
  plu: string;
  productCategory: { name: string } | undefined;
  isAvailable?: boolean;
  isEligibleForDeliveryDiscount?: boolean;
  /**
   * Changes the badge only if the product is also eligible and in the cart.
   */
  isDiscountApplied?: boolean;
  isFullWidth?: boolean;
  tall?: boolean;
};

/** The texts in which the two forms of the card differ. */
export type CardLook = Record<
  "Title" | "From" | "Price" | "Energy",
  ComponentType<ComponentProps<typeof BodyExtraSmall>>
>;

/**
 * Without a height the contents decide how high the card is.
 */
type MenuItemCardBaseProps = MenuItemCardProps & { look: CardLook; height?: number };

export function MenuItemCardBase({
  title,
  image,
  onPress,
  formattedPrice,
  formattedKilojoules,
  formattedDietaryPreferencesList,
  hasVariablePrice = false,
  quantityInCart = 0,
  hideCartInfo = false,
  plu,
  productCategory,
  isAvailable = true,
  isEligibleForDeliveryDiscount = false,
  isDiscountApplied = false,
  isFullWidth = false,
  tall = false,
  look: { Title, From, Price, Energy },
  height,
}: MenuItemCardBaseProps) {
  // Decides the picture's border, the title's width, the bubble and the wording of the discount
  // badge; a missing quantity counts as 0.
  const isInCart = quantityInCart > 0;

  // Tracking goes first, so the click is sent before onPress can open another screen.
  const handlePress = () => {
    analytics.track(ANALYTICS_EVENTS.PRODUCT_CLICKED, {
      product_id: plu,
      name: title,
      category: productCategory?.name,
    });
    onPress();
  };

  // At most one badge shows, and "Sold Out" outranks the discount. An eligible product with the
  // discount applied reads "offer applied" at quantity 1 and "get free delivery" at quantity 0.
  // hideCartInfo leaves the badge and the bubble in place.
  return (
    <Box
      accessibilityRole="button"
      as={TouchableOpacity}
      disabled={!isAvailable}
      height={height}
      mr="18px"
      onPress={handlePress}
      width={isFullWidth ? "100%" : undefined}
    >
      <CardImage image={image} isInCart={isInCart} tall={tall}>
        {!isAvailable && <Badge type="secondary">Sold Out</Badge>}
        {isAvailable && isEligibleForDeliveryDiscount && (
          <DiscountBadge isApplied={isInCart && isDiscountApplied} />
        )}
      </CardImage>
      <Box flexDirection="row" justifyContent="space-between" mt="6px">
        <Box maxWidth={isInCart ? "80%" : "100%"}>
          <Title numberOfLines={2} {...(!isAvailable && { color: "grey600" })}>
            {title}
          </Title>
          {!hideCartInfo && (
            <>
              {hasVariablePrice && <From>From</From>}
              <Box alignItems="baseline" flexDirection="row" flexWrap="wrap" style={{ columnGap: 6 }}>
                {!!formattedPrice && (
                  <Price {...(!isAvailable && { color: "greyPrimary" })}>{formattedPrice}</Price>
                )}
                {!!formattedKilojoules && <Energy>{formattedKilojoules}</Energy>}
              </Box>
              {formattedDietaryPreferencesList.length > 0 && (
                <Box mt="6px">
                  <Tags labels={formattedDietaryPreferencesList} size="small" />
                </Box>
              )}
            </>
          )}
        </Box>
        {isInCart && <QuantityBubble quantity={quantityInCart} />}
      </Box>
    </Box>
  );
}

type CardImageProps = { image?: string; isInCart: boolean; tall: boolean; children: ReactNode };

/** In a card of fixed height the picture gives way to the texts. Its children lie over its lower edge. */
function CardImage({ image, isInCart, tall, children }: CardImageProps) {
  // The ratio is width over height: a picture 162 wide is 162 high when square, and 162 × 46 / 27
  // = 276 high when tall, before any shrinking.
  const shape = { aspectRatio: tall ? TALL_ASPECT_RATIO : 1, width: "100%", flexShrink: 1 } as const;
  // An empty image counts as missing. The children are left out here, so a card without a picture
  // shows no badge; the tests expect this.
  if (!image) return <DefaultImage style={shape} />;
  // The border is there even when transparent, so the picture keeps its size when the product
  // enters the cart.
  return (
    <Box borderColor={isInCart ? "success600" : "transparent"} borderRadius={6} borderWidth={1} style={shape}>
      <ImgixImage
        bg="grey200"
        borderRadius={4}
        height="100%"
        overflow="hidden"
        source={{ uri: image }}
        width="100%"
      />
      <Box alignItems="center" bottom="6px" left={0} position="absolute" right={0}>
        {children}
      </Box>
    </Box>
  );
}

function DiscountBadge({ isApplied }: { isApplied: boolean }) {
  return (
    <Badge icon={isApplied ? "tick" : undefined} type="red">
      {isApplied ? "offer applied" : "get free delivery"}
    </Badge>
  );
}

/**
 * The radius is half the size, which makes a circle. Font scaling is off because the circle does
 * not grow with the text.
 */
function QuantityBubble({ quantity }: { quantity: number }) {
  return (
    <Box alignItems="center" bg="black" borderRadius={11} justifyContent="center" size={22}>
      <Body allowFontScaling={false} color="white" fontWeight="500" variant={4}>
        {quantity}
      </Body>
    </Box>
  );
}
