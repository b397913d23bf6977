import { ProfileListItem } from "@/components/ui";

type ProfileTextFormItemProps = {
  label: string;
  placeholder?: string;
  value?: string | null;
  onPress?: () => void;
  readOnly?: boolean;
  onReadOnlyPress?: () => void;
};

/** A detail that is changed on a screen of its own. */
export function ProfileTextFormItem({
  onPress,
  readOnly = false,
  onReadOnlyPress,
  ...row
}: ProfileTextFormItemProps) {
  return (
    <ProfileListItem
      {...row}
      onPress={readOnly ? onReadOnlyPress : onPress}
      showChevron={!readOnly && !!onPress}
      valueDisabled={readOnly}
    />
  );
}
