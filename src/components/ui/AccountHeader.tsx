/*
 * Draws the band at the top of an account screen, with a large title and, when there is a
 * greeting, a tilted red badge above it.
 */
import { View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { Text } from "./Text";

type AccountHeaderProps = { greeting?: string | null; title: string; testID?: string };

/**
 * A null, missing or empty `greeting` drops the whole badge, not just its words. The inner test
 * ids hang on `testID`: "account" gives "account-greeting" and "account-title".
 */
export function AccountHeader({ greeting, title, testID }: AccountHeaderProps) {
  const { top } = useSafeAreaInsets();
  // The padding adds 40 to the top inset, so an inset of 47 gives 87, and the background colour
  // still runs up behind the status bar.
  return (
    <View
      className="items-center gap-4 bg-warm-white-3 px-4 pb-8"
      style={{ paddingTop: top + 40 }}
      testID={testID}
    >
      {!!greeting && (
        <View
          className="-rotate-3 rounded bg-primary-red px-2 py-0.5"
          testID={testID && `${testID}-greeting`}
        >
          <Text className="text-center text-[22px] font-bold leading-tight-1.2 text-fresh-white">
            {greeting}
          </Text>
        </View>
      )}
      <Text
        accessibilityRole="header"
        className="text-center font-ardels-hand text-[44px] leading-tight-1.1"
        testID={testID && `${testID}-title`}
      >
        {title}
      </Text>
    </View>
  );
}
