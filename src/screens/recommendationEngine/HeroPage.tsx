import type { ReactNode } from "react";
import { View } from "react-native";
import { ModalSheetFooterSpacer, ModalSheetScrollView } from "@/components/ui";

type HeroPageProps = { hero: ReactNode; children: ReactNode };

/** What scrolls on both of the quiz's screens: a banner, and a panel that laps over its lower edge. */
export function HeroPage({ hero, children }: HeroPageProps) {
  return (
    <ModalSheetScrollView>
      {hero}
      <View className="-mt-6 rounded-t-3xl bg-warm-white-2">{children}</View>
      <ModalSheetFooterSpacer />
    </ModalSheetScrollView>
  );
}
