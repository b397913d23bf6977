import { GoBack } from "@/navigation/GoBack";
import type { ScreenProps } from "@/navigation/routes";
import { CompetitionLose } from "./CompetitionLose";
import { OutcomeScreen } from "./OutcomeScreen";

/** After a spin that won nothing, or failed. */
export function SpinToWinLose({ route }: ScreenProps<"SpinToWinLose">) {
  const { heading, body = "" } = route.params ?? {};
  if (!heading) return <GoBack />;
  return (
    <OutcomeScreen leaveTitle="Back to menu" title="Try again">
      <CompetitionLose body={body} heading={heading} />
    </OutcomeScreen>
  );
}
