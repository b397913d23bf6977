import { observer } from "mobx-react-lite";
import { Divider } from "@/components/legacy";
import { COMPETITION_PRIZE_TYPES } from "@/constants";
import { GoBack } from "@/navigation/GoBack";
import type { ScreenProps } from "@/navigation/routes";
import { useRootStore } from "@/stores/RootStoreContext";
import { CompetitionPrize } from "./CompetitionPrize";
import { OutcomeScreen } from "./OutcomeScreen";

export const SpinToWinSuccess = observer(function SpinToWinSuccess({
  route,
}: ScreenProps<"SpinToWinSuccess">) {
  const { MemberStore } = useRootStore();
  const prize = route.params?.prize;
  if (!prize) return <GoBack />;

  const isGrandPrize = prize.prizeType === COMPETITION_PRIZE_TYPES.GRAND_PRIZE;
  return (
    <OutcomeScreen leaveTitle="Close" title={isGrandPrize ? "You’ve won the major prize" : "You’re a winner"}>
      <Divider height={4} />
      <CompetitionPrize prize={prize} profile={MemberStore.profile} />
    </OutcomeScreen>
  );
});
