// The library's field throws in a browser when it loses the focus, and has no keyboard to report there.
export { TextInput as SheetTextInput } from "react-native";
