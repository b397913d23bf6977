import { useWatch } from "react-hook-form";
import { detectCardBrand } from "@/schemas/detectCardBrand";

/** What the number in the card form around tells so far: the brand, and what its security code's field looks like. */
export function useCardBrand() {
  const brand = detectCardBrand(useWatch({ name: "creditCardNumber" }));
  const { name = "CVV/CVC", size = 3 } = brand?.securityCode ?? {};
  return {
    detectedCardType: brand?.code,
    securityCodeField: { label: name, maxLength: size, placeholder: size === 4 ? "1234" : "123" },
  };
}
