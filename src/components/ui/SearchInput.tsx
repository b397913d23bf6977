import { TextInput, View } from "react-native";
import { fieldBox, type InputProps } from "./Field";
import { icons } from "./icons";

type SearchInputProps = Omit<InputProps, "maxLength"> & { onChangeText: (text: string) => void };

export function SearchInput({ placeholder = "Search by location", testID, ...input }: SearchInputProps) {
  return (
    <View className={fieldBox({ className: "h-12 flex-row items-center pl-3" })} testID={testID}>
      <icons.search fill="#6B7280" height={20} width={20} />
      <TextInput
        autoCapitalize="none"
        autoCorrect={false}
        className="min-w-0 flex-1 self-stretch px-2 py-0 font-barlow text-[16px] text-flame-grill-black"
        placeholder={placeholder}
        placeholderTextColor="#9CA3AF"
        returnKeyType="search"
        testID={testID && `${testID}-input`}
        {...input}
      />
    </View>
  );
}
