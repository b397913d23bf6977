/*
 * Lets the customer pick one size of a product, in one of two looks chosen by a feature flag. Both
 * draw the same sizes, block the unavailable ones and report the id of the pressed size through
 * onChange, while the caller keeps the selected value. Kilojoules, the delivery mark, the close
 * button and the disclaimer belong to the newer look alone.
 */
import { observer } from "mobx-react-lite";
import { SafeAreaView } from "react-native-safe-area-context";
import { BackButton, Body, Box, ChoiceSelectButton, H3, StylePicker } from "@/components/legacy";
import { RADIO } from "@/components/legacy/inputList";
import { DEFAULT_PRODUCT_DISCLAIMER } from "@/constants";
import { useFeature } from "@/stores/flags/useFeature";

type Size = {
  id: string;
  size: string;
  prices: { formattedPrice?: string };
  formattedKilojoules?: string;
  isAvailable: boolean;
  isEligibleForDeliveryDiscount: boolean;
};

type ProductSizePickerProps = {
  availableSizes: readonly Size[];
  /** The id of the selected size. */
  value?: string;
  onChange: (id: string) => void;
  /**
   * Without it the newer look has no close button. The older look takes no notice of it, nor of
   * showDisclaimer.
   */
  onBackButtonPress?: () => void;
  showDisclaimer?: boolean;
};

export const ProductSizePicker = observer(function ProductSizePicker({
  availableSizes,
  value,
  onChange,
  onBackButtonPress,
  showDisclaimer = false,
}: ProductSizePickerProps) {
  if (!useFeature("new-product-size-picker")) {
    // StylePicker speaks in lists, so the selected id is wrapped in an array, which is empty while
    // nothing is selected. On the way back the first item is taken out, and an empty list is
    // ignored rather than passed on as undefined.
    return (
      <StylePicker
        items={availableSizes.map(({ id, size, prices, isAvailable }) => ({
          value: id,
          disabled: !isAvailable,
          label: size,
          text: prices.formattedPrice,
        }))}
        onSelect={([size]) => size && onChange(size.value)}
        required
        title="Size"
        type={RADIO}
        values={value ? [value] : []}
      />
    );
  }

  return (
    <SafeAreaView edges={["left", "right", "bottom"]}>
      <Box p="18px" style={{ gap: 12 }}>
        {onBackButtonPress && (
          <Box alignItems="flex-end">
            <BackButton accessibilityLabel="Close" redirectTo={onBackButtonPress} useCloseButton />
          </Box>
        )}
        <Box alignSelf="flex-start" bg="neonYellow" mb="6px" px="6px">
          <H3 color="black">What size?</H3>
        </Box>
        {availableSizes.map((size) => (
          <ChoiceSelectButton
            disabled={!size.isAvailable}
            isFreeDelivery={size.isEligibleForDeliveryDiscount}
            key={size.id}
            kilojoules={size.formattedKilojoules}
            onPress={() => onChange(size.id)}
            price={size.prices.formattedPrice}
            selected={size.id === value}
            title={size.size}
          />
        ))}
        {showDisclaimer && (
          <Body color="grey700" variant={3}>
            {DEFAULT_PRODUCT_DISCLAIMER}
          </Body>
        )}
      </Box>
    </SafeAreaView>
  );
});
