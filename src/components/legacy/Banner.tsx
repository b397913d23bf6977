/*
 * Stacks a picture with its overlaid buttons, a highlighted title and a paragraph in one white
 * block. It holds no state, and the two buttons only pass presses to the caller's handlers.
 */
import type { ImageProps } from "expo-image";
import { Icon } from "@/components/ui/Icon";
import { Picture } from "@/components/ui/Picture";
import { BackButton } from "./BackButton";
import { Box } from "./Box";
import { HighlightHeading } from "./HighlightHeading";
import { Body, H3 } from "./typography";

type BannerProps = {
  title: string;
  subtitle: string;
  image: ImageProps["source"];
  /**
   * Each button is drawn only if its handler is given. With both handlers, back stands at the left
   * and close, with a cross, at the right.
   */
  onBack?: () => void;
  onClose?: () => void;
};

/** The head of a page: a picture, a highlighted title that overlaps its foot, and a paragraph. */
export function Banner({ title, subtitle, image, onBack, onClose }: BannerProps) {
  // Later children draw over earlier ones, so the fade at the foot must follow the picture to
  // cover it. It is decoration only and hidden from screen readers. The heading's negative top
  // margin then pulls the title up over that foot.
  return (
    <Box bg="white">
      <Box height={250}>
        <Picture className="absolute inset-0" source={image} />
        {onBack && (
          <Box left={18} position="absolute" top={18}>
            <BackButton accessibilityLabel="back" redirectTo={onBack} />
          </Box>
        )}
        {onClose && (
          <Box position="absolute" right={18} top={18}>
            <BackButton accessibilityLabel="close" redirectTo={onClose} useCloseButton />
          </Box>
        )}
        <Box aria-hidden bottom={0} left={0} position="absolute" right={0}>
          <Icon height={60} name="whiteBottomFade" width="100%" />
        </Box>
      </Box>
      <HighlightHeading
        alignItems="flex-start"
        backgroundColor="neonRed"
        color="white"
        heading={title}
        headingLevel={H3}
        lineBreakCharLimit={20}
        margin={{ mt: -30, mb: 1, mx: 18 }}
      />
      <Box mb={18} mx={18}>
        <Body mb={1} textAlign="justify" variant={3}>
          {subtitle}
        </Body>
      </Box>
    </Box>
  );
}
