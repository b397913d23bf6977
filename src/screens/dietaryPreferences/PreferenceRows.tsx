/*
 * Draws one checkbox row for each of four diets, with texts and icons from the shared options. It
 * keeps no state: a press only passes the field's name to the parent, which decides what else
 * changes, such as unticking vegan for vegetarian.
 */
import { View } from "react-native";
import { ImageCheckboxRow } from "@/components/ui";
import { Icon } from "@/components/ui/Icon";
import { DIETARY_PREFERENCES_OPTIONS } from "@/constants";
import type { DietaryField } from "@/stores/menu/suitability";
import type { Preferences } from "./usePreferencesDraft";

/**
 * The order here is the order on screen. Each `field` also picks the tick from `preferences` and
 * ends the test ID, as in "dietary-preference-noDairy".
 */
const ROWS = [
  { field: "vegetarian", ...DIETARY_PREFERENCES_OPTIONS.VEGETARIAN },
  { field: "vegan", ...DIETARY_PREFERENCES_OPTIONS.VEGAN },
  { field: "noDairy", ...DIETARY_PREFERENCES_OPTIONS.NO_DAIRY },
  { field: "noGluten", ...DIETARY_PREFERENCES_OPTIONS.NO_GLUTEN },
] as const;

type PreferenceRowsProps = { preferences: Preferences; onToggle: (field: DietaryField) => void };

export function PreferenceRows({ preferences, onToggle }: PreferenceRowsProps) {
  return (
    <View>
      {ROWS.map(({ field, label, description, iconName }, index) => (
        <ImageCheckboxRow
          checked={preferences[field] === "YES"}
          description={description}
          key={field}
          onPress={() => onToggle(field)}
          rightContent={
            <View className="size-16 items-center justify-center rounded-2xl bg-warm-white-3">
              <Icon height={40} name={iconName} width={40} />
            </View>
          }
          showTopBorder={index > 0}
          testID={`dietary-preference-${field}`}
          title={label}
        />
      ))}
    </View>
  );
}
