/*
 * Collects the group, meal type and basting, sends them to the store and moves on to the results.
 * The form holds the answers, and the questions, the spacer and the footer sit inside it to share
 * its state. A failed request or an empty meal becomes a form error, and the quiz stays open.
 */
import { type NavigationProp, useNavigation } from "@react-navigation/native";
import { useWatch } from "react-hook-form";
import { View } from "react-native";
import { Form, useSchemaForm, useSubmitState } from "@/components/form";
import { Button, InPageMessage, ModalSheetStickyFooter } from "@/components/ui";
import { RECOMMENDATION_ENGINE } from "@/constants";
import { schemas } from "@/schemas/schemas";
import { useRootStore } from "@/stores/RootStoreContext";
import type { QuizAnswers } from "@/stores/recommendations/RecommendationEngineStore";
import { HeroPage } from "./HeroPage";
import { QuizHeroSection } from "./heroSections";
import { SelectBastingSection } from "./SelectBastingSection";
import { SelectGroupSection } from "./SelectGroupSection";
import { SelectMealTypeSection } from "./SelectMealTypeSection";

const FAILURE = "We couldn't put your meal together. Please try again.";
const NOTHING_SUITABLE =
  "Nothing that we'd recommend suits your dietary preferences. The menu shows you what does.";

export function QuizScreen() {
  const { RecommendationEngineStore } = useRootStore();
  const navigation = useNavigation<NavigationProp<{ RecommendationResults: undefined }>>();
  const { submitted, recommendationsInput } = RecommendationEngineStore;
  // Answers submitted earlier fill the form again; before that it starts from the constants'
  // initial values.
  const { group, mealType, basting }: QuizAnswers =
    (submitted && recommendationsInput) || RECOMMENDATION_ENGINE.initialValues;

  const form = useSchemaForm({
    schema: schemas.recommendationQuiz,
    initialValues: { group, mealType, basting },
    async onSubmit(answers): Promise<void> {
      // The outcome is read from the store, not from a return value, so the call has to finish
      // before the checks below. The error is checked ahead of the item count.
      await RecommendationEngineStore.getRecommendations(answers);
      // After a failure the store still holds what it recommended to the group before.
      if (RecommendationEngineStore.error) form.setFormError(FAILURE);
      else if (RecommendationEngineStore.orderItems.length === 0) form.setFormError(NOTHING_SUITABLE);
      else navigation.navigate("RecommendationResults");
    },
  });

  return (
    <Form form={form}>
      <HeroPage hero={<QuizHeroSection />}>
        <Questions />
        <FailureSpacer />
      </HeroPage>
      <QuizFooter />
    </Form>
  );
}

function Questions() {
  const { isSubmitting } = useSubmitState();
  // The dimming only shows that the answers are on their way: opacity doesn't block touches.
  // collapsable={false} keeps Android from flattening this view out of the native tree.
  return (
    <View collapsable={false} style={{ opacity: isSubmitting ? 0.5 : 1 }}>
      <SelectGroupSection />
      <SelectMealTypeSection />
      <SelectBastingSection />
    </View>
  );
}

/** The message makes the footer higher, and the last heats are still to be reached. */
function FailureSpacer() {
  return useSubmitState().formError ? <View className="h-20" /> : null;
}

function QuizFooter() {
  const { submit, isSubmitting, formError } = useSubmitState();
  // Watching the answers lets the button follow each choice. Zero adults keeps it disabled, so 0
  // adults with 3 children can't be sent from here.
  const { group, mealType, basting } = useWatch<QuizAnswers>();
  return (
    <ModalSheetStickyFooter className="gap-3" revealThreshold="always" testID="quiz-footer">
      {!!formError && <InPageMessage body={formError} variant="error" />}
      <Button
        disabled={!group?.adults || !mealType || !basting}
        fullWidth
        loading={isSubmitting}
        loadingText="Prepping your menu"
        onPress={submit}
        testID="show-recommendations-button"
      >
        Show recommendations
      </Button>
    </ModalSheetStickyFooter>
  );
}
