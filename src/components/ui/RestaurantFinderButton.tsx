/*
 * Puts one of two things into a form field: a card with the chosen restaurant, or a button to find
 * one. The choice lives with the caller, and the other field props go on to `Field`.
 */
import { titleCase } from "@/formatters";
import { Field, type FieldProps } from "./Field";
import { IconTextButton } from "./IconTextButton";
import { icons } from "./icons";
import { RestaurantSelectionCard } from "./RestaurantSelectionCard";

type RestaurantFinderButtonProps = FieldProps & {
  /**
   * Any object counts as chosen, even without a name; null or undefined brings the button.
   */
  restaurant?: { name?: string | null } | null;
  /** "Find a restaurant" was pressed. */
  onPress: () => void;
  /**
   * Goes to the card only.
   */
  onChangePress?: () => void;
};

/** A form's field for a restaurant: the chosen one, or a button to find one. */
export function RestaurantFinderButton({
  restaurant,
  onPress,
  onChangePress,
  testID,
  ...field
}: RestaurantFinderButtonProps) {
  return (
    <Field testID={testID} {...field}>
      {restaurant ? (
        <RestaurantSelectionCard
          name={titleCase(restaurant.name ?? "")}
          onChangePress={onChangePress}
          testID={testID && `${testID}-selected`}
        />
      ) : (
        <IconTextButton fullWidth icon={icons.galbo} onPress={onPress} testID={testID && `${testID}-button`}>
          Find a restaurant
        </IconTextButton>
      )}
    </Field>
  );
}
