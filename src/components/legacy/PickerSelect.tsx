import { useState } from "react";
import { Pressable, ScrollView, View } from "react-native";
import { ModalWindow } from "@/components/ui/ModalWindow";
import { Box } from "./Box";
import { PickerTrigger } from "./PickerTrigger";
import { Radio } from "./Radio";
import { TouchableOpacity } from "./TouchableOpacity";
import { Body } from "./typography";

export type PickerItem = { label: string; value: string };

type PickerSelectProps = {
  items: PickerItem[];
  value?: string;
  /** Also heads the list, as the choice of nothing: "". */
  placeholder?: string;
  onChange: (value: string) => void;
};

/** Shows the chosen item, and all of them in a dialog when it is pressed. */
export function PickerSelect({ items, value = "", placeholder = "", onChange }: PickerSelectProps) {
  const [isOpen, setIsOpen] = useState(false);
  const chosen = items.find((item) => item.value === value);
  const close = () => setIsOpen(false);

  const handleChoose = (item: PickerItem) => {
    close();
    onChange(item.value);
  };

  return (
    <>
      <PickerTrigger onPress={() => setIsOpen(true)} placeholder={placeholder}>
        {chosen && (
          <Body color="black" variant={2}>
            {chosen.label}
          </Body>
        )}
      </PickerTrigger>
      <ModalWindow name={placeholder || "Choose one"} onRequestClose={close} visible={isOpen}>
        <View className="flex-1 justify-center px-6 py-16">
          <Pressable accessibilityLabel="Close" className="absolute inset-0 bg-black/60" onPress={close} />
          <ScrollView className="rounded bg-white" style={{ flexGrow: 0 }}>
            {[{ label: placeholder, value: "" }, ...items].map((item) => (
              <Box
                accessibilityLabel={item.label}
                accessibilityRole="radio"
                alignItems="center"
                aria-checked={item.value === value}
                as={TouchableOpacity}
                flexDirection="row"
                key={item.value}
                onPress={() => handleChoose(item)}
                p="16px"
              >
                <Radio mr={1} selected={item.value === value} />
                <Body color={item.value ? "black" : "grey500"} style={{ flex: 1 }} variant={2}>
                  {item.label}
                </Body>
              </Box>
            ))}
          </ScrollView>
        </View>
      </ModalWindow>
    </>
  );
}
