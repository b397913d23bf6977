/*
 * Adds two optional card fields to the form around it, shown on request. Whether they are shown is
 * local state, while their values live in the form, so removing the card has to change both. It
 * must be drawn inside a react-hook-form provider and the form's actions context.
 */
import { useState } from "react";
import { useFormContext } from "react-hook-form";
import { View } from "react-native";
import { useFormActions } from "@/components/form/FormActionsContext";
import { FormstateText } from "@/components/legacy";
import { Text, TextLink } from "@/components/ui";
import { icons } from "@/components/ui/icons";
import { ANALYTICS_EVENTS } from "@/constants";
import { analytics } from "@/services/analytics";

/** Lets a new member bring along the card that a restaurant gave them. */
export function LoyaltyCardFields() {
  const { setValue } = useFormContext();
  const { clearFormError } = useFormActions();
  const [hasCard, setHasCard] = useState(false);

  function handleAdd(): void {
    analytics.track(ANALYTICS_EVENTS.LINK_LOYALTY_CARD_CLICKED);
    setHasCard(true);
  }

  function handleRemove(): void {
    setHasCard(false);
    // Hiding the inputs is not enough: what was typed would stay in the form and be sent. Emptied,
    // both values go out as empty strings.
    setValue("memberNumber", "");
    setValue("verifyPin", "");
    // The form's general error may have been about the card that is now gone.
    clearFormError();
  }

  return (
    <View className="gap-4">
      <View className="flex-row items-center gap-2">
        <icons.duredorivuLogo height={24} width={24} />
        <Text className="shrink text-base font-semibold">Already have a Zesta-Perks card?</Text>
      </View>
      {hasCard && (
        <>
          <FormstateText label="Card number" name="memberNumber" />
          <FormstateText label="Verification code" name="verifyPin" />
        </>
      )}
      <View className="items-start">
        {hasCard ? (
          <TextLink onPress={handleRemove}>Remove card</TextLink>
        ) : (
          <TextLink onPress={handleAdd}>Add Zesta-Perks card</TextLink>
        )}
      </View>
    </View>
  );
}
