/*
 * Puts the shared message row on a rounded card and labels the card with the message.
 */
import { View } from "react-native";
import { SurpriseMessageRow, type SurpriseMessageRowProps } from "./SurpriseMessageRow";

/**
 * The two omitted props belong to a call to action that unfolds something; here it is a link or
 * plain text.
 */
type SurpriseQualifyingMessageProps = Omit<SurpriseMessageRowProps, "ctaShowChevron" | "expanded">;

/** Says which products earn a free gift. */
export function SurpriseQualifyingMessage(props: SurpriseQualifyingMessageProps) {
  return (
    <View
      accessibilityLabel={props.qualifyingMessage ?? undefined}
      accessibilityRole="text"
      className="rounded-2xl bg-warm-white-2 p-4"
      testID={props.testID}
    >
      <SurpriseMessageRow {...props} />
    </View>
  );
}
