import { observer } from "mobx-react-lite";
import { ScrollView, useWindowDimensions } from "react-native";
import tryAgain from "@/assets/images/spin-to-win/lose.webp";
import auNoSpinsLeft from "@/assets/images/spin-to-win/lose-no-spins-left-au.webp";
import nzNoSpinsLeft from "@/assets/images/spin-to-win/lose-no-spins-left-nz.webp";
import { Body, Heading } from "@/components/legacy";
import { Picture } from "@/components/ui/Picture";
import { useMarket } from "@/services/market";
import { useCompetition } from "@/stores/competition/useCompetition";

/** Of the window, which is 40% of the room between head and foot. */
const PICTURE_SHARE = 0.32;

type CompetitionLoseProps = { heading: string; body: string };

export const CompetitionLose = observer(function CompetitionLose({ heading, body }: CompetitionLoseProps) {
  const { userCanEnter } = useCompetition();
  const noSpinsLeft = useMarket() === "au" ? auNoSpinsLeft : nzNoSpinsLeft;
  const { height } = useWindowDimensions();
  return (
    <ScrollView contentContainerClassName="grow justify-center gap-[18px] px-[18px] pb-[18px]">
      <Heading textAlign="center" variant={3}>
        {heading}
      </Heading>
      <Picture
        accessibilityLabel=""
        aria-hidden
        contentFit={userCanEnter ? "cover" : "contain"}
        source={userCanEnter ? tryAgain : noSpinsLeft}
        style={{ height: PICTURE_SHARE * height, borderRadius: 8 }}
      />
      <Body fontWeight="bold" textAlign="center">
        {body}
      </Body>
    </ScrollView>
  );
});
