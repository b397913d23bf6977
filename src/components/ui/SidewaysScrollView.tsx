import type { ScrollViewProps } from "react-native";
import { ScrollView } from "react-native-gesture-handler";

/** Takes a sideways drag, and leaves any other to the list or the sheet around it. */
export function SidewaysScrollView(props: ScrollViewProps) {
  return <ScrollView horizontal {...props} />;
}
