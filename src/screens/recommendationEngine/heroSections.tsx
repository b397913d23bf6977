/*
 * Draws the banners of the quiz and the results. Both go through Hero, which gives them the same
 * picture and layout, and differ only in their words.
 */
import { View } from "react-native";
import banner from "@/assets/images/recommendation-engine/banner.webp";
import { Text, ThreeLineHighlight } from "@/components/ui";
import { DarkenedPicture } from "@/components/ui/DarkenedPicture";

export function QuizHeroSection() {
  return (
    <Hero lines={["We've", "got you"]} text="In just three easy steps, we can tailor your order for you" />
  );
}

export function ResultsHeroSection() {
  return (
    <Hero
      lines={["Take", "your pick"]}
      text="There's no wrong choice here. And, if you change your mind, you can make edits later."
    />
  );
}

/**
 * The height is a minimum, so longer text makes the banner grow. The picture comes first so that
 * the words are drawn over it.
 */
function Hero({ lines, text }: { lines: string[]; text: string }) {
  return (
    <View className="min-h-[295px] items-center justify-center gap-3 px-8 py-10">
      <DarkenedPicture source={banner} />
      <ThreeLineHighlight isAnimated={false} lines={lines} />
      <Text className="text-center text-base font-bold leading-normal-1.5 text-fresh-white">{text}</Text>
    </View>
  );
}
