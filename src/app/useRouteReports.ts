import type { NavigationState } from "@react-navigation/native";
import { useCallback, useRef } from "react";
import { getActiveRoute } from "@/navigation/getActiveRoute";
import { analytics } from "@/services/analytics";
import type { RootStore } from "@/stores/RootStore";
import { handleGroupCartPolling } from "./GroupCartPolling";

/** Gives what the navigator calls on each change. Parameters, and steps inside a sheet, are no change of the route. */
export function useRouteReports(Store: RootStore): (state?: NavigationState) => void {
  const previousRouteName = useRef<string>(undefined);

  return useCallback(
    (state) => {
      const routeName = getActiveRoute(state)?.name;
      if (routeName && routeName !== previousRouteName.current) {
        handleGroupCartPolling({ Store, routeName });
        analytics.page({ url: routeName });
      }
      previousRouteName.current = routeName;
    },
    [Store],
  );
}
