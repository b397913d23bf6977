/*
 * Ties a checkbox to a form field that holds a boolean or a list of strings. Given `value`, a
 * press adds or removes that member; without it, the boolean flips.
 */
import type { ReactNode } from "react";
import { View } from "react-native";
import { useField } from "@/components/form";
import { Checkbox } from "@/components/ui/Checkbox";
import { Field } from "@/components/ui/Field";

type FormstateCheckboxProps = {
  name: string;
  label: string;
  /** Shows the label in its stead. */
  children?: ReactNode;
  /** For a field that holds a list: the member that this box stands for. */
  value?: string;
  testID?: string;
};

export function FormstateCheckbox({ name, value: member, ...props }: FormstateCheckboxProps) {
  const { value, error, viewProps, setValue } = useField<boolean | string[]>(name);
  // A list field that is still unset counts as empty, so the first press creates a list of one.
  const members = Array.isArray(value) ? value : [];
  const checked = member === undefined ? !!value : members.includes(member);

  // A new array is built each time instead of changing the field's own. With ["a", "b"], pressing
  // "b" gives ["a"], and pressing it again appends it at the end.
  const handlePress = () => {
    if (member === undefined) setValue(!checked);
    else setValue(checked ? members.filter((other) => other !== member) : [...members, member]);
  };

  return (
    <View {...viewProps}>
      <Field error={error}>
        <Checkbox {...props} checked={checked} onPress={handlePress} />
      </Field>
    </View>
  );
}
