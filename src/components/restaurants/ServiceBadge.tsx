import { View } from "react-native";
import { Body } from "@/components/legacy/typography";
import { icons } from "@/components/ui/icons";
import { colors } from "@/constants";

type ServiceProps = { label: string; isAvailable: boolean };

/** Ticks or crosses one of a restaurant's services, in a callout. */
export function ServiceBadge(service: ServiceProps) {
  return (
    <View className="flex-row items-center gap-1 rounded bg-warm-white-2 px-2 py-1" {...spoken(service)}>
      <Body fontWeight="600" variant={5}>
        {service.label}
      </Body>
      <TickOrCross isAvailable={service.isAvailable} size={16} />
    </View>
  );
}

/** The same in a row of a list. */
export function ServiceMark(service: ServiceProps) {
  return (
    <View className="flex-row items-center gap-1" {...spoken(service)}>
      <TickOrCross isAvailable={service.isAvailable} size={20} />
      <Body color="greyPrimary" variant={4}>
        {service.label}
      </Body>
    </View>
  );
}

function TickOrCross({ isAvailable, size }: { isAvailable: boolean; size: number }) {
  const Sign = isAvailable ? icons.tick : icons.cross;
  return <Sign fill={isAvailable ? colors.goGreen : colors.errorPrimary} height={size} width={size} />;
}

function spoken({ label, isAvailable }: ServiceProps) {
  return { accessible: true, accessibilityLabel: `${label} ${isAvailable ? "available" : "unavailable"}` };
}
