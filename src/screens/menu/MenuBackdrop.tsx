import type { NavigationProp } from "@react-navigation/native";
import { observer } from "mobx-react-lite";
import { View } from "react-native";
import Animated, {
  Extrapolation,
  interpolate,
  type SharedValue,
  useAnimatedStyle,
} from "react-native-reanimated";
import { GradientBackground } from "@/components/ui/GradientBackground";
import { OrderTypePicker } from "@/components/ui/OrderTypePicker";
import { SHEET_ROUTES } from "@/constants";
import type { RouteParams } from "@/navigation/routes";
import type { RootStore } from "@/stores/RootStore";

type MenuBackdropProps = {
  animatedIndex: SharedValue<number>;
  navigation: Pick<NavigationProp<RouteParams>, "navigate">;
  orderingContextStore: RootStore["OrderingContextStore"];
  orderTime: string;
  topSafeArea: number;
};

/** What lies behind the menu's sheet: the order's settings, on red that turns black as the sheet rises. */
export const MenuBackdrop = observer(function MenuBackdrop({
  animatedIndex,
  navigation,
  orderingContextStore: { fulfilmentOrEmpty, orderType, restaurant },
  orderTime,
  topSafeArea,
}: MenuBackdropProps) {
  const fade = useAnimatedStyle(() => ({
    opacity: interpolate(animatedIndex.get(), [0, 1], [1, 0], Extrapolation.CLAMP),
  }));

  return (
    <View
      className="absolute inset-x-0 bottom-0 bg-black"
      style={{ top: -topSafeArea, paddingTop: topSafeArea }}
    >
      <Animated.View className="absolute inset-0" style={fade}>
        <GradientBackground />
      </Animated.View>
      <OrderTypePicker
        animatedIndex={animatedIndex}
        hasRestaurant={!!restaurant}
        inset
        location={restaurant?.formattedName ?? "Select the order type"}
        onPress={() => navigation.navigate(SHEET_ROUTES.ORDER_SETTINGS)}
        orderType={orderType}
        showDivider={false}
        tableNumber={fulfilmentOrEmpty.tableNumber}
        time={orderTime}
      />
    </View>
  );
});
