/*
 * Holds the small text pieces that the account screens share: headings, errors and a question with
 * a link. The form's error takes its message from the submit state, so it has to stand inside a
 * form, whereas the plain error text can be used anywhere.
 */
import { type ReactNode, useContext } from "react";
import { View } from "react-native";
import { useSubmitState } from "@/components/form";
import { FormScrollContext } from "@/components/form/FormScrollView";
import { Text, TextLink } from "@/components/ui";

export function FlowHeading({ children }: { children: string }) {
  return (
    <Text accessibilityRole="header" className="text-center text-xl font-semibold leading-tight-1.2">
      {children}
    </Text>
  );
}

export function FlowText({ children }: { children: ReactNode }) {
  return <Text className="text-center text-base leading-normal-1.5">{children}</Text>;
}

/** Draws nothing without a message. It stands at the foot of a form, so it scrolls itself into view. */
export function ErrorText({ children }: { children?: string }) {
  // Read before the early return, because hooks must run in the same order on every render.
  // Outside a form scroll view there may be no scroller, hence the optional calls.
  const scroller = useContext(FormScrollContext);
  if (!children) return null;
  // Scrolls on layout rather than on mount: only then does the text have its height, and the end
  // of the content includes it.
  return (
    <Text
      onLayout={() => scroller?.scrollViewRef.current?.scrollToEnd()}
      accessibilityRole="alert"
      aria-live="polite"
      className="text-center text-sm leading-normal-1.35 text-primary-red"
    >
      {children}
    </Text>
  );
}

/** The general error of the form around. */
export function FormErrorText() {
  return <ErrorText>{useSubmitState().formError}</ErrorText>;
}

type QuestionWithLinkProps = { question: string; link: string; onPress: () => void };

export function QuestionWithLink({ question, link, onPress }: QuestionWithLinkProps) {
  return (
    <View className="flex-row flex-wrap items-center justify-center gap-1 py-2">
      <Text className="text-sm leading-tight-1.2">{question}</Text>
      <TextLink onPress={onPress}>{link}</TextLink>
    </View>
  );
}
