import { getInstalledVersion } from "@/services/appVersion";
import { useFeature } from "@/stores/flags/useFeature";
import { compareVersions } from "./compareVersions";

/** Whether this installation is too old to order with. The component that asks is an observer. */
export function useMinimumAppVersionCheck(): boolean {
  const minimum = useFeature("minimum-app-version");
  return !!minimum && !!minimum.android && compareVersions(getInstalledVersion(), minimum.android) < 0;
}
