/*
 * Shows a question's error as an alert, and nothing without a message.
 */
import { Text } from "@/components/ui";

export function AnswerError({ message }: { message: string | undefined }) {
  if (!message) return null;
  return (
    <Text accessibilityRole="alert" className="mt-2 text-sm text-primary-red">
      {message}
    </Text>
  );
}
