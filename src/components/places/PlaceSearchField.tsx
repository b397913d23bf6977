/*
 * Draws the search's text input between a leading icon and a clear button. It holds no text of its
 * own: `value` comes in from the parent, and typing and clearing go back out through
 * `onChangeText` and `onClear`.
 */
import { TextInput, View } from "react-native";
import { Spinner } from "@/components/legacy/Spinner";
import { Pressable } from "@/components/ui";
import { fieldBox, type InputProps } from "@/components/ui/Field";
import { Icon } from "@/components/ui/Icon";
import { icons } from "@/components/ui/icons";
import { colors } from "@/constants";

type PlaceSearchFieldProps = Omit<InputProps, "maxLength"> & { isBusy: boolean; onClear: () => void };

/**
 * The spinner has the size of the icon it replaces, so the text doesn't shift when a search
 * starts. `submitBehavior="submit"` keeps the focus, and so the keyboard, when the search key is
 * pressed. `input` is spread last, so a caller can override any of the defaults above it. The
 * clear button shows only while there is text.
 */
export function PlaceSearchField({ isBusy, onClear, ...input }: PlaceSearchFieldProps) {
  return (
    <View className={fieldBox({ className: "mx-4 my-2 h-12 flex-row items-center pl-3" })}>
      {isBusy ? <Spinner size={18} /> : <icons.search fill={colors.grey70} height={18} width={18} />}
      <TextInput
        aria-label={input.placeholder}
        autoCapitalize="none"
        autoComplete="off"
        autoCorrect={false}
        className="min-w-0 flex-1 self-stretch px-2 py-0 font-barlow text-[16px] text-flame-grill-black web:outline-none"
        placeholderTextColor={colors.grey50}
        returnKeyType="search"
        submitBehavior="submit"
        testID="SEARCH_INPUT"
        {...input}
      />
      {!!input.value && (
        <Pressable
          accessibilityLabel="Clear search"
          accessibilityRole="button"
          className="justify-center self-stretch px-3"
          onPress={onClear}
        >
          <Icon fill={colors.greyPrimary} height={20} name="clear" width={20} />
        </Pressable>
      )}
    </View>
  );
}
