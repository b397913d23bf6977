import { View } from "react-native";
import { Spinner } from "@/components/legacy/Spinner";
import { InPageMessage, Text } from "@/components/ui";
import { DELIVERY_PROBLEMS } from "@/constants";

type Problem = keyof typeof DELIVERY_PROBLEMS;

type EstimateStatusProps = {
  /** None while the answer is on its way. */
  problem: Problem | undefined;
  /** What the message's link does. Without the remedy there is no link. */
  remedies: Partial<Record<(typeof DELIVERY_PROBLEMS)[Problem]["remedy"], () => void>>;
  testID: string;
};

/** Stands in the place of the restaurant that delivers, until there is one. */
export function EstimateStatus({ problem, remedies, testID }: EstimateStatusProps) {
  if (!problem) {
    return (
      <View aria-live="polite" className="items-center gap-3 py-6">
        <Spinner size={24} />
        <Text className="text-base">Finding your closest restaurant...</Text>
      </View>
    );
  }
  const { body, heading, linkText, name, remedy } = DELIVERY_PROBLEMS[problem];
  return (
    <InPageMessage
      body={body}
      heading={heading}
      linkText={remedies[remedy] && linkText}
      onLinkPress={remedies[remedy]}
      testID={`${testID}-${name}-error`}
      variant="error"
    />
  );
}
