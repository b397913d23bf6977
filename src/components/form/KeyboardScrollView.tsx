export { KeyboardAwareScrollView as KeyboardScrollView } from "react-native-keyboard-controller";
