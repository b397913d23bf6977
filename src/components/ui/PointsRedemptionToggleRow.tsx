import { observer } from "mobx-react-lite";
import { View } from "react-native";
import Animated, { useAnimatedStyle, withTiming } from "react-native-reanimated";
import { tv } from "tailwind-variants/lite";
import { colors } from "@/constants";
import { addThousandsSeparators } from "@/formatters";
import { useRootStore } from "@/stores/RootStoreContext";
import { icons } from "./icons";
import { PointsSignInLink } from "./PointsSignInLink";
import { Pressable } from "./Pressable";
import { Text } from "./Text";
import { ToggleSwitch } from "./ToggleSwitch";

const CHEVRON_TURN_MS = 200;

const row = tv({
  base: "flex-row items-center gap-2",
  variants: { variant: { plain: "", card: "rounded-lg bg-fresh-white p-4" } },
});

type PointsRedemptionToggleRowProps = {
  variant?: "plain" | "card";
  /** The most that points can take off, as "24.50". */
  availablePointsDollars?: string;
  /** What they take off now. */
  pointsAmountDollars?: number | null;
  enabled: boolean;
  onToggle: (enabled: boolean) => void;
  disabled?: boolean;
  /** Why points can't pay for this order. It takes the place of message and switch. */
  disabledReason?: string | null;
  onMessagePress?: () => void;
  showChevron?: boolean;
  isExpanded?: boolean;
  onChevronPress?: () => void;
  /** Needed in an inner stack, whose navigation doesn't know the sign-in flow. */
  onSignInPress?: () => void;
  testID?: string;
};

/** Switches paying with points on and off. A guest is asked to sign in. */
export const PointsRedemptionToggleRow = observer(function PointsRedemptionToggleRow(
  props: PointsRedemptionToggleRowProps,
) {
  const { MemberStore } = useRootStore();
  return (
    <View className={row({ variant: props.variant })} testID={props.testID}>
      <icons.duredorivuLogo height={24} width={32} />
      {MemberStore.isSignedIn ? (
        <MemberControls {...props} />
      ) : (
        <PointsSignInLink onPress={props.onSignInPress} testID={props.testID && `${props.testID}-sign-in`} />
      )}
    </View>
  );
});

function MemberControls(props: PointsRedemptionToggleRowProps) {
  const { enabled, onToggle, disabled, disabledReason, onMessagePress, showChevron, testID } = props;
  if (disabledReason) {
    return (
      <Text className="flex-1 text-sm font-semibold" testID={testID && `${testID}-disabled-reason`}>
        {`Sorry, ${disabledReason}`}
      </Text>
    );
  }

  const area = { className: "flex-1", testID: testID && `${testID}-message` };
  return (
    <>
      {onMessagePress ? (
        <Pressable accessibilityRole="button" hitSlop={8} onPress={onMessagePress} {...area}>
          <Message {...props} />
        </Pressable>
      ) : (
        <View {...area}>
          <Message {...props} />
        </View>
      )}
      <ToggleSwitch
        accessibilityLabel="Redeem Zesta-Points"
        disabled={disabled}
        enabled={enabled && !disabled}
        onToggle={onToggle}
        testID={testID && `${testID}-toggle`}
      />
      {showChevron && <Chevron {...props} />}
    </>
  );
}

function Message({
  availablePointsDollars = "0.00",
  pointsAmountDollars,
  enabled,
  disabled,
}: PointsRedemptionToggleRowProps) {
  if (disabled && Number(availablePointsDollars) <= 0) {
    return <Text className="text-sm">No points available to redeem</Text>;
  }
  if (enabled && pointsAmountDollars && pointsAmountDollars > 0) {
    return (
      <Text className="text-sm">
        <Dollars amount={pointsAmountDollars.toFixed(2)} /> in points applied. Well played.
      </Text>
    );
  }
  return (
    <Text className="text-sm">
      Use points to take off up to <Dollars amount={availablePointsDollars} />
    </Text>
  );
}

function Dollars({ amount }: { amount: string }) {
  return (
    <Text className="text-base font-bold text-customer-rewards-3">{`$${addThousandsSeparators(amount)}`}</Text>
  );
}

function Chevron({ isExpanded = false, onChevronPress, testID }: PointsRedemptionToggleRowProps) {
  const turn = useAnimatedStyle(() => ({
    transform: [{ rotate: withTiming(isExpanded ? "180deg" : "0deg", { duration: CHEVRON_TURN_MS }) }],
  }));
  return (
    <Pressable
      accessibilityLabel={isExpanded ? "Collapse" : "Expand"}
      accessibilityRole="button"
      aria-expanded={isExpanded}
      disabled={!onChevronPress}
      // Not towards the switch.
      hitSlop={{ top: 10, right: 16, bottom: 10 }}
      onPress={() => onChevronPress?.()}
      testID={testID && `${testID}-chevron`}
    >
      <Animated.View style={turn}>
        <icons.keyboardArrowDown fill={colors.black} height={24} width={24} />
      </Animated.View>
    </Pressable>
  );
}
