import type { ReactNode } from "react";
import { View } from "react-native";
import { useField } from "@/components/form";
import { Checkbox } from "@/components/ui/Checkbox";

type FormstateCheckboxProps = {
  name: string;
  label: string;
  /** Shows the label in its stead. */
  children?: ReactNode;
  /** For a field that holds a list: the member that this box stands for. */
  value?: string;
  testID?: string;
};

/** It shows no error, but a submit that it holds up scrolls to it. */
export function FormstateCheckbox({ name, value: member, ...props }: FormstateCheckboxProps) {
  const { value, viewProps, setValue } = useField<boolean | string[]>(name);
  const members = Array.isArray(value) ? value : [];
  const checked = member === undefined ? !!value : members.includes(member);

  const handlePress = () => {
    if (member === undefined) setValue(!checked);
    else setValue(checked ? members.filter((other) => other !== member) : [...members, member]);
  };

  return (
    <View {...viewProps}>
      <Checkbox {...props} checked={checked} onPress={handlePress} />
    </View>
  );
}
