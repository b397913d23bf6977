import { View } from "react-native";
import { InPageMessage } from "./InPageMessage";

type LoadFailureProps = {
  /** Ends the sentence "We couldn't load …": "the menu", "your orders". */
  what: string;
  onRetry: () => void;
  /** The room around it, for a page that has a margin of its own. */
  className?: string;
};

/** Stands in the place of what didn't come, so that a failure never reads as "you have none". */
export function LoadFailure({ what, onRetry, className = "p-4" }: LoadFailureProps) {
  return (
    <View className={className}>
      <InPageMessage
        body="Please check your internet connection."
        heading={`We couldn't load ${what}`}
        linkText="Try again"
        onLinkPress={() => onRetry()}
        variant="error"
      />
    </View>
  );
}
