import { useEffect, useState } from "react";
import { FlatList, Image, Text, View } from "react-native";
import { AppProviders } from "@/app/AppProviders";
import { createRootStore } from "@/app/createRootStore";
import { navigationService } from "@/navigation/navigationService";
import { Navigator } from "@/navigation/navigators/Navigator";
import { getConfig } from "@/services/config";
import type { RootStore } from "@/stores/RootStore";
import { aLongMenu } from "./aLargeMenu";

declare global {
  /** For the bench that opened the page. */
  var stores: RootStore;
}

const PICTURES = ["bowl", "burger", "cake", "chips", "pita", "ribs", "salad", "skewer", "wings", "wrap"];

/** Half a row of two tiles, so that both lists are about as long. */
const PLAIN_ROW_HEIGHT = 170;

const menu = aLongMenu(
  "PICK_UP-274",
  PICTURES.map((name) => `${getConfig().API_URL}/pictures/${name}.webp`),
);

/**
 * The app's screens, on the menu tab with 300 products. At the address "?plain", a bare list of the same; at "?served",
 * the screens with the server's own menu, of which it takes orders.
 */
export function Root() {
  return location.search === "?plain" ? <PlainList /> : <Screens />;
}

function Screens() {
  const [readyStores, setReadyStores] = useState<RootStore>();
  useEffect(() => {
    beginOrder().then(setReadyStores);
  }, []);

  if (!readyStores) return null;
  return (
    <AppProviders Store={readyStores}>
      <Navigator />
    </AppProviders>
  );
}

async function beginOrder(): Promise<RootStore> {
  globalThis.stores = createRootStore();
  const { FeatureFlagStore, MenuStore, OrderingContextStore, RestaurantStore } = stores;
  await Promise.all([
    FeatureFlagStore.loadServerSideFeatureFlags(),
    MenuStore.initializeMenu(),
    RestaurantStore.loadRestaurants(),
  ]);
  // At night the restaurant is closed, and the menu would ask for other settings.
  FeatureFlagStore.set({ ...FeatureFlagStore.featureFlags, "show-order-settings-on-menu-screen": false });
  if (location.search !== "?served") MenuStore.restoreMenuFromSnapshot(menu);
  OrderingContextStore.updateSettings({ orderType: "PICK_UP", restaurantId: "274" });
  navigationService.navigate("MenuTab");
  return stores;
}

function PlainList() {
  return (
    <FlatList
      data={menu.categories.flatMap(({ products }) => products ?? [])}
      getItemLayout={(_, index) => ({ index, length: PLAIN_ROW_HEIGHT, offset: index * PLAIN_ROW_HEIGHT })}
      renderItem={({ item }) => (
        <View style={{ height: PLAIN_ROW_HEIGHT }}>
          <Image source={{ uri: item.image ?? "" }} style={{ width: 181, height: 120 }} />
          <Text>{item.name}</Text>
          <Text>{item.prices.cents}</Text>
        </View>
      )}
      testID="menu-list"
    />
  );
}
