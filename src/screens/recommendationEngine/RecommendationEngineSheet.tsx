/*
 * Holds the quiz and its results in one sheet with a navigator of its own, whether opened as a
 * sheet or from the menu's stack. The results don't touch the cart themselves: they call one of
 * the two callbacks given to the navigator, which adds the meal and then leaves.
 */
import { ModalSheetFloatingHeader, ModalSheetNavigator, useModalSheetNavigator } from "@/components/ui";
import { SheetSurface } from "@/components/ui/ModalSheet/SheetSurface";
import { navigationService } from "@/navigation/navigationService";
import type { ScreenProps } from "@/navigation/routes";
import type { SheetProps } from "@/navigation/SheetStack";
import { useRootStore } from "@/stores/RootStoreContext";
import { QuizScreen } from "./QuizScreen";
import { ResultsScreen } from "./ResultsScreen";

const SCREENS = {
  RecommendationQuiz: { component: QuizScreen },
  RecommendationResults: { component: ResultsScreen },
};

type RecommendationEngineSheetProps =
  SheetProps<"RecommendationEngineSheet"> | ScreenProps<"RecommendationEngineQuiz">;

/** Asks three questions, and offers a meal for the whole table. */
export function RecommendationEngineSheet({ navigation, route }: RecommendationEngineSheetProps) {
  const { RecommendationEngineStore } = useRootStore();

  // Returns a handler and runs nothing yet. Both ways out share its order: the meal is added
  // first, and only then does the sheet go.
  const addAnd = (leave: () => void) => () => {
    RecommendationEngineStore.addRecommendationsToCart();
    leave();
  };

  // Only this way out calls onAddAndBrowse, after going back; a route opened without it just
  // closes.
  function keepBrowsing() {
    navigation.goBack();
    route.params?.onAddAndBrowse?.();
  }

  function viewCart() {
    // Replacing the sheet means that closing the cart doesn't lead back to the quiz.
    if (route.name === "RecommendationEngineSheet") return navigation.replace("CartSheet");
    // From the menu's stack, the cart would take the place of the whole app.
    navigation.goBack();
    navigationService.navigate("CartSheet");
  }

  return (
    <SheetSurface>
      <ModalSheetNavigator
        callbacks={{ addAndBrowse: addAnd(keepBrowsing), addAndViewCart: addAnd(viewCart) }}
        initialRouteName="RecommendationQuiz"
        screens={SCREENS}
      >
        <Header onClose={navigation.goBack} />
      </ModalSheetNavigator>
    </SheetSurface>
  );
}

function Header({ onClose }: { onClose: () => void }) {
  const { canGoBack, getNavigator } = useModalSheetNavigator();
  // Back names the quiz as its target, which works because the navigator has just these two
  // screens.
  return (
    <ModalSheetFloatingHeader
      onBack={() => getNavigator()?.navigate("RecommendationQuiz")}
      onClose={onClose}
      showBack={canGoBack}
    />
  );
}
