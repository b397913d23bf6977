/*
 * Draws a full-width button with a location icon and a fixed text, leaving the press to its
 * caller.
 */
import { IconTextButton } from "@/components/ui";
import { icons } from "@/components/ui/icons";

export function SetDeliveryAddressButton(props: { onPress: () => void; testID?: string }) {
  return (
    <IconTextButton fullWidth icon={icons.location} {...props}>
      Set delivery address
    </IconTextButton>
  );
}
