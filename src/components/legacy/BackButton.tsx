import { TouchableOpacity } from "react-native";
import { Icon } from "@/components/ui/Icon";

type BackButtonProps = {
  redirectTo: () => void;
  /** Diameter. */
  size?: number;
  accessibilityLabel?: string;
};

export function BackButton({ redirectTo, size = 28, accessibilityLabel = "Back" }: BackButtonProps) {
  return (
    <TouchableOpacity
      accessibilityLabel={accessibilityLabel}
      accessibilityRole="button"
      activeOpacity={0.6}
      className="items-center justify-center rounded-full bg-white"
      onPress={redirectTo}
      style={{ width: size, height: size }}
    >
      <Icon name="angleLeft" />
    </TouchableOpacity>
  );
}
