import { Image } from "expo-image";
import { observer } from "mobx-react-lite";
import { AlertDialog } from "@/components/ui/AlertDialog";
import { getOptimizedImageUri } from "@/components/ui/getOptimizedImageUri";
import { useRootStore } from "@/stores/RootStoreContext";

/** Shows the newest alert of the app above every screen and sheet. The root draws it, once. */
export const CurrentAlert = observer(function CurrentAlert() {
  const { AlertsStore } = useRootStore();
  const alert = AlertsStore.current;
  if (!alert) return null;
  return (
    <AlertDialog
      buttonText={alert.dismissText.toUpperCase()}
      message={alert.body}
      onButtonPress={AlertsStore.dismissCurrent}
      title={alert.title}
      visible
    >
      {!!alert.image && (
        <Image
          cachePolicy="memory-disk"
          contentFit="contain"
          source={getOptimizedImageUri(alert.image, { width: 300, height: 100 })}
          style={{ width: "100%", height: 100 }}
        />
      )}
    </AlertDialog>
  );
});
