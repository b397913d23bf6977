/*
 * Ties a form field to the restaurant finder screen. Both presses on the button push the finder
 * and hand it a callback through the route params. When that callback gets a restaurant, it fills
 * the field, tells the parent and takes the finder off the stack.
 */
import { useNavigation } from "@react-navigation/native";
import type { NativeStackNavigationProp } from "@react-navigation/native-stack";
import { View } from "react-native";
import { useField } from "@/components/form";
import { RestaurantFinderButton } from "@/components/ui/RestaurantFinderButton";
import { NAVIGATION } from "@/constants";
import type { RouteParams } from "@/navigation/routes";
import type { Restaurant } from "@/stores/restaurants/Restaurant";

type FormstateRestaurantPickerProps = { name: string; onRestaurantSelect?: (restaurant: Restaurant) => void };

/** For a field that holds a restaurant, which the customer picks in the finder. */
export function FormstateRestaurantPicker({ name, onRestaurantSelect }: FormstateRestaurantPickerProps) {
  const navigation = useNavigation<NativeStackNavigationProp<RouteParams>>();
  // The value is a whole restaurant object, so `errorKey` names its `id` for the error.
  const { value, error, viewProps, setValue, touch } = useField<Restaurant>(name, { errorKey: "id" });

  const handleSelect = (restaurant: Restaurant) => {
    setValue(restaurant);
    touch();
    onRestaurantSelect?.(restaurant);
    navigation.pop();
  };

  // A function travels in the route params here, so they can't be serialised: a saved navigation
  // state would lose the callback.
  const openFinder = () =>
    navigation.push(NAVIGATION.RESTAURANT_FINDER, { onRestaurantSelect: handleSelect });

  return (
    <View {...viewProps}>
      <RestaurantFinderButton
        error={error}
        label="Ordered from"
        onChangePress={openFinder}
        onPress={openFinder}
        required
        restaurant={value}
      />
    </View>
  );
}
