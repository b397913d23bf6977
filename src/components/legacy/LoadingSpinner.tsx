import { View } from "react-native";
import { Spinner } from "./Spinner";

/** Stands in the place of what is on its way. `what` ends the screen reader's "Loading …". */
export function LoadingSpinner({ what }: { what: string }) {
  return (
    <View
      accessibilityLabel={`Loading ${what}`}
      accessibilityRole="progressbar"
      accessible
      className="items-center py-12"
    >
      <Spinner color="primaryRed" size={24} />
    </View>
  );
}
