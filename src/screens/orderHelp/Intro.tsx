import { Text } from "@/components/ui";

/** The words with which a step begins. */
export function Intro({ children }: { children: string }) {
  return <Text className="mb-6 text-base leading-relaxed-1.5">{children}</Text>;
}
