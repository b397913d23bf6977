import { observer } from "mobx-react-lite";
import { useEffect } from "react";
import { ActivityIndicator, FlatList, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { Alert, Screen } from "@/components/legacy";
import { SignInPrompt } from "@/components/loyalty/SignInPrompt";
import { MoreNavigationScreenLayout, PointsTransactionItem, Text } from "@/components/ui";
import { ALERT_TYPES, colors, NAVIGATION } from "@/constants";
import type { ScreenProps } from "@/navigation/routes";
import type { Profile } from "@/stores/member/Profile";
import type { Transaction } from "@/stores/member/Transaction";
import { useRootStore } from "@/stores/RootStoreContext";
import { PointsBalanceTile } from "./PointsBalanceTile";

/** How many screens' worth of rows are drawn around the ones in sight, those included. */
const WINDOW_SIZE = 5;

/** Every movement of the member's points. */
export const PointsStatement = observer(function PointsStatement({
  navigation,
}: ScreenProps<"PointsStatement">) {
  const { profile } = useRootStore().MemberStore;
  return (
    <Screen edges={["left", "right"]} statusBarBackgroundColour="transparent">
      <MoreNavigationScreenLayout
        contentContainerStyle={{ paddingHorizontal: 0, paddingTop: 0, paddingBottom: 0 }}
        onBack={navigation.goBack}
        scrollable={false}
        testID="points-statement-screen"
        title="Points Activity"
      >
        {profile ? (
          <Statement profile={profile} />
        ) : (
          <SignInPrompt landingScreen={NAVIGATION.POINTS_STATEMENT} purpose="see your points" />
        )}
      </MoreNavigationScreenLayout>
    </Screen>
  );
});

const Statement = observer(function Statement({ profile }: { profile: Profile }) {
  const { FeatureFlagStore, RestaurantStore, TransactionStore } = useRootStore();
  const { bottom } = useSafeAreaInsets();
  const { error, loadTransactions } = TransactionStore;
  // Known rows stay in sight while newer ones are on their way.
  const isLoading =
    !FeatureFlagStore.hasFeatureFlags ||
    (TransactionStore.loading && !TransactionStore.loaded) ||
    (RestaurantStore.loading && !RestaurantStore.loaded);
  const rows = isLoading ? [] : TransactionStore.transactions;

  useEffect(() => {
    if (!RestaurantStore.loaded) RestaurantStore.loadRestaurants();
    if (!TransactionStore.loaded || TransactionStore.hasPending) TransactionStore.loadTransactions();
  }, [RestaurantStore, TransactionStore]);

  return (
    <FlatList
      contentContainerStyle={{ padding: 16, paddingBottom: bottom + 32 }}
      data={rows}
      keyExtractor={({ id }) => `transaction-${id}`}
      ListEmptyComponent={<View className="pt-4">{!error && <NoRows isLoading={isLoading} />}</View>}
      ListHeaderComponent={
        <>
          {FeatureFlagStore.hasFeatureFlags && !FeatureFlagStore.hasWholeDollarPoints && (
            <View className="pb-4">
              <PointsBalanceTile profile={profile} testID="points-balance-tile" />
            </View>
          )}
          {!!error && <Failure error={error} onRetry={() => loadTransactions()} />}
          {rows.length > 0 && (
            <View className="border-b border-grey-70 py-2">
              <Text className="text-sm text-grey-70">Showing latest transactions</Text>
            </View>
          )}
        </>
      }
      renderItem={({ item }) => <Row transaction={item} />}
      showsVerticalScrollIndicator={false}
      windowSize={WINDOW_SIZE}
    />
  );
});

function Failure({ error, onRetry }: { error: string; onRetry: () => void }) {
  return (
    <View className="pt-4">
      <Alert
        accessibilityRole="alert"
        linkProps={{ linkTitle: "Try again", onLinkPress: onRetry }}
        text={error}
        type={ALERT_TYPES.ERROR}
      />
    </View>
  );
}

function NoRows({ isLoading }: { isLoading: boolean }) {
  if (!isLoading)
    return <Alert text="Looks like you've not collected any points yet!" type={ALERT_TYPES.INFO} />;
  return (
    <View className="py-16">
      <ActivityIndicator accessibilityLabel="Loading" color={colors.primaryRed} size="large" />
    </View>
  );
}

const Row = observer(function Row({ transaction }: { transaction: Transaction }) {
  return (
    <PointsTransactionItem
      date={transaction.formattedDate}
      formattedPoints={transaction.formattedPoints}
      formattedPointsEarned={transaction.formattedPointsEarned}
      formattedPointsEarnedInDollars={transaction.formattedPointsEarnedInDollars}
      formattedPointsInDollars={transaction.formattedPointsInDollars}
      formattedPointsUsed={transaction.formattedPointsUsed}
      formattedPointsUsedInDollars={transaction.formattedPointsUsedInDollars}
      formattedPrice={transaction.formattedPrice}
      isPending={transaction.isPending}
      points={transaction.points}
      restaurantName={transaction.restaurantName || "Davire"}
      testID={`transaction-${transaction.id}`}
      transactionItems={transaction.transactionItems}
      transactionType={transaction.description}
    />
  );
});
