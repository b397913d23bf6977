/*
 * Makes a label pressable. The remaining text props style the `Label`, and `hitSlop` widens the
 * pressable area by 12 on each side.
 */
import { TouchableOpacity } from "./TouchableOpacity";
import { Label, type VariantTextProps } from "./typography";

type LabelButtonProps = Omit<VariantTextProps, "onPress"> & { title: string; onPress: () => void };

export function LabelButton({ title, onPress, ...props }: LabelButtonProps) {
  return (
    <TouchableOpacity accessibilityRole="button" hitSlop={12} onPress={onPress}>
      <Label {...props}>{title}</Label>
    </TouchableOpacity>
  );
}
