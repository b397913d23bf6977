/*
 * Shows the diet boxes in a sheet and keeps the guest's ticks in a draft until "Apply" writes them
 * to the store. Closing from the header only goes back, so the unsaved ticks are dropped. On
 * opening, the sheet also asks for the allergen PDF, whose URL reaches the footnote through the
 * menu store.
 */
import { observer } from "mobx-react-lite";
import { useEffect } from "react";
import { View } from "react-native";
import {
  Button,
  HandwritingHeader,
  ModalSheetFloatingHeader,
  ModalSheetFooterSpacer,
  ModalSheetScrollView,
  ModalSheetStickyFooter,
  Text,
} from "@/components/ui";
import { SheetSurface } from "@/components/ui/ModalSheet/SheetSurface";
import { ANALYTICS_EVENTS } from "@/constants";
import type { SheetProps } from "@/navigation/SheetStack";
import { analytics } from "@/services/analytics";
import { useRootStore } from "@/stores/RootStoreContext";
import { AllergenFootnote } from "./AllergenFootnote";
import { PreferenceRows } from "./PreferenceRows";
import { usePreferencesDraft } from "./usePreferencesDraft";

/** Lets the guest say what they don't eat. The menu changes only with "Apply". */
export const DietaryPreferencesSheet = observer(function DietaryPreferencesSheet({
  navigation,
}: SheetProps<"DietaryPreferencesSheet">) {
  const { DietaryPreferencesStore, MenuStore } = useRootStore();
  const { draft, toggle } = usePreferencesDraft();

  // Depends on the store alone, so ticking boxes neither asks for the PDF again nor counts as
  // another opening.
  useEffect(() => {
    // Not awaited: the sheet is usable at once, and as an observer it redraws with the link when
    // the URL arrives.
    MenuStore.fetchAllergenPDF();
    analytics.track(ANALYTICS_EVENTS.DIETARY_PREFERENCES_OPENED);
  }, [MenuStore]);

  function handleApply() {
    // Must come before the tracking, which reads the list back from the store. The event then
    // carries what was saved, such as "Vegetarian, No Gluten".
    DietaryPreferencesStore.saveDietaryPreferences(draft);
    analytics.track(ANALYTICS_EVENTS.DIETARY_PREFERENCES_UPDATED, {
      dietaryPreferences: DietaryPreferencesStore.dietaryPreferencesList.join(", "),
    });
    navigation.goBack();
  }

  return (
    <SheetSurface>
      <ModalSheetScrollView>
        <HandwritingHeader>{"Dietary\npreferences"}</HandwritingHeader>
        <View className="container gap-4">
          <Text className="text-center text-base leading-relaxed-1.5">
            Setting these will hide things you can't eat from the menu. Some items will have Veg options but
            need customisation.
          </Text>
          <PreferenceRows onToggle={toggle} preferences={draft} />
          <AllergenFootnote url={MenuStore.allergenPDF?.url} />
        </View>
        <ModalSheetFooterSpacer />
      </ModalSheetScrollView>
      <ModalSheetStickyFooter revealThreshold="always" testID="dietary-preferences-footer">
        <Button fullWidth onPress={handleApply} testID="dietary-preferences-apply">
          Apply
        </Button>
      </ModalSheetStickyFooter>
      <ModalSheetFloatingHeader onClose={navigation.goBack} testID="dietary-preferences-header" />
    </SheetSurface>
  );
});
