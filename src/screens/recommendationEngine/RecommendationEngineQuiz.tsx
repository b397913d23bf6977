import { goBackOnce } from "@/navigation/goBackOnce";
import { RouteSheet } from "@/navigation/RouteSheet";
import type { ScreenProps } from "@/navigation/routes";
import { RecommendationEngineSheet } from "./RecommendationEngineSheet";

/** The quiz as a screen of the menu's stack, where no sheet stands around it yet. */
export function RecommendationEngineQuiz(props: ScreenProps<"RecommendationEngineQuiz">) {
  function handleClosed() {
    goBackOnce(props.navigation);
    return true;
  }

  return (
    <RouteSheet isOpen onClosed={handleClosed}>
      <RecommendationEngineSheet {...props} />
    </RouteSheet>
  );
}
