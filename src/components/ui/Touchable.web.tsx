// biome-ignore lint/style/noRestrictedImports: one of the two places that take presses.
export { TouchableOpacity as Touchable } from "react-native";
