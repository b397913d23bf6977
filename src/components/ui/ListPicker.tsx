/*
 * Shows a modal list of radio rows over a dark backdrop. It holds no state: the caller passes
 * `visible` and `value`, and must change them in answer to `onClose` and `onChoose`.
 */
import { ScrollView, View } from "react-native";
import { ListSelect } from "./ListSelect";
import { ModalWindow } from "./ModalWindow";
import { Pressable } from "./Pressable";
import { Text } from "./Text";

/**
 * `value` is also the row's key, so it has to be unique in the list and can't be "", which the
 * placeholder row uses.
 */
export type PickerItem = { label: string; value: string };

type ListPickerProps = {
  visible: boolean;
  title?: string;
  items: readonly PickerItem[];
  /**
   * The row with this same value is marked. "" marks the placeholder, and a value not in the list
   * marks none.
   */
  value: string;
  /** Heads the list, as the choice of nothing: "". */
  placeholder: string;
  onChoose: (value: string) => void;
  /** Also before `onChoose`. */
  onClose: () => void;
};

/** A dialog in which one press picks an entry. A press beside it, or the back key, leaves things as they are. */
export function ListPicker({
  visible,
  title,
  items,
  value,
  placeholder,
  onChoose,
  onClose,
}: ListPickerProps) {
  // Picking the row that is already marked closes the dialog and calls `onChoose` too.
  function handleChoose(item: PickerItem): void {
    onClose();
    onChoose(item.value);
  }

  // The backdrop comes before the panel, so the panel lies over it and a press there doesn't close
  // the dialog.
  return (
    <ModalWindow name={title || placeholder || "Choose one"} onRequestClose={onClose} visible={visible}>
      <View className="flex-1 items-center justify-center px-6 py-12">
        <Pressable
          accessibilityLabel="Close"
          accessibilityRole="button"
          activeOpacity={1}
          className="absolute inset-0 bg-black/60"
          onPress={onClose}
        />
        <View className="max-h-full w-full max-w-[361px] overflow-hidden rounded-3xl bg-warm-white-2">
          <ScrollView contentContainerClassName="px-6 py-3" style={{ flexGrow: 0 }}>
            {!!title && (
              <Text accessibilityRole="header" className="py-3 text-xl font-bold leading-tight-1.2">
                {title}
              </Text>
            )}
            <View accessibilityRole="radiogroup">
              {[{ label: placeholder, value: "" }, ...items].map((item) => (
                <ListSelect
                  isSelected={item.value === value}
                  key={item.value}
                  label={item.label}
                  onPress={() => handleChoose(item)}
                />
              ))}
            </View>
          </ScrollView>
        </View>
      </View>
    </ModalWindow>
  );
}
