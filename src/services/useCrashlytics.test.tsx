import { renderHook } from "@testing-library/react-native";
import { types } from "mobx-state-tree";
import { crashReporter, crashReportStandIn } from "@/platform/crashReports/standIn";
import { useCrashlytics } from "./useCrashlytics";

const Stores = types.model({
  CartStore: types.model({ notes: "" }).actions((self) => ({
    setNotes(notes: string) {
      self.notes = notes;
    },
  })),
  OrderingContextStore: types.model({}),
});
const RestaurantStore = { getRestaurantById: () => undefined };

test("crash reports follow the cart until the app closes", async () => {
  const { CartStore } = Stores.create({ CartStore: { notes: "No onions" }, OrderingContextStore: {} });
  const { unmount } = await renderHook(() => useCrashlytics({ CartStore, RestaurantStore }));
  expect(crashReportStandIn.attributes).toEqual({ "cart.notes": "No onions" });

  CartStore.setNotes("Extra napkins");
  expect(crashReportStandIn.attributes).toEqual({ "cart.notes": "Extra napkins" });

  await unmount();
  CartStore.setNotes("Too late");
  expect(crashReportStandIn.attributes).toEqual({ "cart.notes": "Extra napkins" });
});

test.each([
  { isCollected: true, isUnsent: true, sent: 0 },
  { isCollected: false, isUnsent: true, sent: 1 },
  { isCollected: false, isUnsent: false, sent: 0 },
])("reports left: $isUnsent, sent by themselves: $isCollected", async ({ isCollected, isUnsent, sent }) => {
  jest.spyOn(crashReporter, "isCollectionEnabled").mockReturnValue(isCollected);
  jest.spyOn(crashReporter, "checkForUnsentReports").mockResolvedValue(isUnsent);
  const send = jest.spyOn(crashReporter, "sendUnsentReports").mockClear();
  const { CartStore } = Stores.create({ CartStore: {}, OrderingContextStore: {} });

  await renderHook(() => useCrashlytics({ CartStore, RestaurantStore }));
  expect(send).toHaveBeenCalledTimes(sent);
});
