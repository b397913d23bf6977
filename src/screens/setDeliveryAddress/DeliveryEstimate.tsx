/*
 * Tells which restaurant delivers and how soon, or, without an estimate, that the address is out
 * of reach, with a link to change the order type.
 */
import { View } from "react-native";
import { IconLine } from "@/components/delivery/IconLine";
import { Alert, Body, Label } from "@/components/legacy";
import { icons } from "@/components/ui/icons";

type DeliveryEstimateProps = {
  /**
   * Both `null` and `undefined` count as no estimate. The restaurant may be missing from an
   * estimate, and its line then has no name.
   */
  estimate?: { restaurant?: { name: string }; fromNow: string } | null;
  handleChangeOrderType: () => void;
};

export function DeliveryEstimate({ estimate, handleChangeOrderType }: DeliveryEstimateProps) {
  // A second guard: the form draws this for a deliverable address, yet the estimate itself can be
  // absent.
  if (!estimate) {
    return (
      <Alert
        linkProps={{ linkTitle: "Change order type", onLinkPress: handleChangeOrderType }}
        text="Unfortunately your address is currently outside of our deliverable area."
        type="error"
      />
    );
  }
  return (
    <View className="gap-3">
      <Label>Delivery from</Label>
      <IconLine icon={icons.galbo}>
        <Body variant={3}>{estimate.restaurant?.name}</Body>
      </IconLine>
      <IconLine icon={icons.clock}>
        <Body variant={3}>Estimated delivery in {estimate.fromNow}</Body>
      </IconLine>
    </View>
  );
}
