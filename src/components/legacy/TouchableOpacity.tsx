import { TouchableOpacity as PlainTouchableOpacity, type TouchableOpacityProps } from "react-native";

export function TouchableOpacity({ activeOpacity = 0.6, ...props }: TouchableOpacityProps) {
  return <PlainTouchableOpacity activeOpacity={activeOpacity} {...props} />;
}
