/*
 * Ends the form with its save button, and with a note about points and offers once the address can
 * be saved.
 */
import { View } from "react-native";
import { Body, Button } from "@/components/legacy";

/**
 * `disabled` does two things: it blocks the button and hides the good news, which would contradict
 * a refused address.
 */
type DeliveryConfirmationProps = { disabled: boolean; onConfirmPress: () => void };

export function DeliveryConfirmation({ disabled, onConfirmPress }: DeliveryConfirmationProps) {
  return (
    <View className="gap-6">
      {!disabled && (
        <View className="gap-1">
          <Body fontWeight="bold" variant={3}>
            Good news.
          </Body>
          <Body variant={3}>
            You can now earn and burn points on delivery orders plus redeem all your favourite Ardel’s offers
            through our delivery channel.
          </Body>
        </View>
      )}
      <Button disabled={disabled} onPress={onConfirmPress} testID="SAVE_ADDRESS" title="Save and continue" />
    </View>
  );
}
