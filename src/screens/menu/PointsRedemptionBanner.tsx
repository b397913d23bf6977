/*
 * Shows one of two lines beside the logo: the dollar value of the points when signed in, otherwise
 * a link to sign in.
 */
import { observer } from "mobx-react-lite";
import { View } from "react-native";
import { icons } from "@/components/ui/icons";
import { PointsSignInLink } from "@/components/ui/PointsSignInLink";
import { Text } from "@/components/ui/Text";
import { addThousandsSeparators } from "@/formatters";
import { useRootStore } from "@/stores/RootStoreContext";

/** Tells a member what their points are worth, and a guest how to get at theirs. */
export const PointsRedemptionBanner = observer(function PointsRedemptionBanner({
  testID = "points-redemption-banner",
}: {
  /**
   * Also the stem of the link's own id, which by default is "points-redemption-banner-sign-in".
   */
  testID?: string;
}) {
  // The profile can be absent even when signed in, and the amount then reads $0.00. Both are read
  // while this observer draws, so the real amount replaces it once it is there.
  const { isSignedIn, profile } = useRootStore().MemberStore;
  return (
    <View
      className="mx-4 mt-4 min-h-12 flex-row items-center gap-3 rounded-2xl bg-fresh-white px-4 py-2"
      testID={testID}
    >
      <icons.duredorivuLogo height={23} width={30} />
      {isSignedIn ? (
        <Text className="flex-1 text-sm">
          Use points to take off up to{" "}
          <Text className="text-lg font-bold">
            ${addThousandsSeparators(profile?.displayPointsInDollars ?? "0.00")}
          </Text>
        </Text>
      ) : (
        <PointsSignInLink testID={`${testID}-sign-in`} />
      )}
    </View>
  );
});
