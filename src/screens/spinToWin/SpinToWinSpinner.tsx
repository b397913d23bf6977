import { observer } from "mobx-react-lite";
import { useEffect } from "react";
import { View } from "react-native";
import { Body, Box, Heading } from "@/components/legacy";
import { FRAME_COLOR_VARIANTS } from "@/constants";
import { useEffectEvent } from "@/hooks/useEffectEvent";
import { useTimeout } from "@/hooks/useTimeout";
import type { ScreenProps } from "@/navigation/routes";
import { useCompetition } from "@/stores/competition/useCompetition";
import { BackgroundFrame } from "./BackgroundFrame";
import { Heart } from "./Heart";
import { SpinButton } from "./SpinButton";
import { ANIMATION_DURATION, isOutcome, STATUS } from "./spinStates";
import { useIsTallWindow } from "./useIsTallWindow";
import { useSpin } from "./useSpin";
import { Wheel } from "./Wheel";

const NEAR_MISS = {
  heading: "Ahhh so close!",
  body: "Unfortunately you didn’t win this time, but there are still a ton of prizes up for grabs. Keep trying, as there is a 1 in 4 chance to win.",
};

export const SpinToWinSpinner = observer(function SpinToWinSpinner({
  navigation,
  route: { params },
}: ScreenProps<"SpinToWin">) {
  const { userCanEnter } = useCompetition();
  const { doSpin, status, setStatus, prize, errorMessage, spinning } = useSpin();
  const isTall = useIsTallWindow();
  const hasOutcome = isOutcome(status);

  const startSpin = useEffectEvent(doSpin);
  // Each "Spin again" brings a new record, though an equal one.
  useEffect(() => {
    if (params?.startSpin) startSpin();
  }, [params]);

  const showOutcome = () => {
    // After the last spin the wheel goes, or the back key would lead to one that takes no more.
    const open = userCanEnter ? navigation.navigate : navigation.replace;
    if (status === STATUS.WIN) open("SpinToWinSuccess", { prize });
    else if (status === STATUS.LOSE) open("SpinToWinLose", NEAR_MISS);
    else open("SpinToWinLose", { heading: "Oops!!", body: errorMessage ?? "" });
    setStatus(STATUS.INITIAL);
  };
  useTimeout(showOutcome, hasOutcome ? ANIMATION_DURATION.SPIN_STOP : undefined);

  return (
    <BackgroundFrame fill={FRAME_COLOR_VARIANTS.teal} flex={1} justifyContent="flex-end" showFireIcon>
      <View className={`z-10 grow items-center justify-center px-[18px] pb-6 ${isTall ? "mb-12" : ""}`}>
        <Heading textAlign="center" variant={3}>
          Go on,
        </Heading>
        <Box bg="orange300" borderRadius={4} mb={1} px={1}>
          <Heading textAlign="center" variant={3}>
            Give it a spin!
          </Heading>
        </Box>
        <Body textAlign="center" variant={3}>
          Give it a spin, you’ve earned it.
        </Body>
      </View>
      <View className="w-full max-w-[480px] items-center self-center">
        <View
          className={`aspect-square w-[120%] items-center justify-center ${isTall ? "-mb-[15%]" : "-mb-[35%]"}`}
        >
          <Wheel prizeType={prize.handle} status={status} />
          <View className="absolute -top-[4%]">
            <Heart height={50} status={status} />
          </View>
          {/* A press during the run-out would spend an entry under the screen of the one before. */}
          <SpinButton isSpinning={spinning || hasOutcome} onPress={doSpin} status={status} />
        </View>
      </View>
    </BackgroundFrame>
  );
});
