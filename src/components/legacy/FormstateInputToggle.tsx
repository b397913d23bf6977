/*
 * Ties a switch to a boolean form field and writes the opposite of the shown value on a press.
 */
import { View } from "react-native";
import { useField } from "@/components/form";
import { defaultInputContainerStyle } from "./inputStyles";
import { ToggleSwitch } from "./ToggleSwitch";

type FormstateInputToggleProps = { name: string; label?: string; hasIcons?: boolean; testID?: string };

export function FormstateInputToggle({ name, ...props }: FormstateInputToggleProps) {
  // A field not yet set shows as off, so its first press stores true.
  const { value = false, viewProps, setValue } = useField<boolean>(name);
  return (
    <View {...viewProps} style={defaultInputContainerStyle}>
      <ToggleSwitch {...props} checked={value} onPress={() => setValue(!value)} />
    </View>
  );
}
