/*
 * Shows the chosen address with a link to change it and, once it can be used, an optional field
 * for the unit. It keeps no state: the unit goes up through `onUnitChange` and returns inside
 * `address`. `SetDeliveryAddress` disables it while loading and when the address is refused.
 */
import { observer } from "mobx-react-lite";
import { View } from "react-native";
import { IconLine } from "@/components/delivery/IconLine";
import { Body, Label, LinkButton } from "@/components/legacy";
import { TextField } from "@/components/ui";
import { icons } from "@/components/ui/icons";

type DeliveryAddressProps = {
  /**
   * `unit` may be absent or `null`; the field then gets an empty string and stays controlled.
   */
  address: { formattedStreet: string; formattedSuburbStatePostcode: string; unit?: string | null };
  /** Greyed, and without the field for the unit. */
  disabled: boolean;
  /**
   * Works while `disabled` too, so a guest with a refused address can still pick another.
   */
  onChangePress: () => void;
  /**
   * Called at each change of the text, which the field limits to 50 characters.
   */
  onUnitChange: (unit: string) => void;
};

export const DeliveryAddress = observer(function DeliveryAddress({
  address,
  disabled,
  onChangePress,
  onUnitChange,
}: DeliveryAddressProps) {
  // The address keeps to one line and takes the free width, so a long one is cut short and the
  // link stays in view.
  return (
    <View className="gap-3">
      <Label>Delivery Address</Label>
      <IconLine icon={icons.location}>
        <View className="flex-row items-center gap-3">
          <Body numberOfLines={1} style={{ flex: 1 }} variant={3}>
            <Body color={disabled ? "grey500" : "black"} fontWeight="bold" variant={3}>
              {address.formattedStreet}
            </Body>
            , {address.formattedSuburbStatePostcode}
          </Body>
          <LinkButton onPress={onChangePress} title="Change" />
        </View>
      </IconLine>
      {!disabled && (
        <>
          <View className="mt-3 flex-row items-baseline gap-2">
            <Label>UNIT / FLAT / BUILDING ETC.</Label>
            <Body color="grey500" variant={5}>
              optional
            </Body>
          </View>
          <TextField
            aria-label="Unit, flat or building"
            maxLength={50}
            onChangeText={onUnitChange}
            returnKeyType="done"
            value={address.unit ?? ""}
          />
        </>
      )}
    </View>
  );
});
