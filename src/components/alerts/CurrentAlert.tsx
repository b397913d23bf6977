import { observer } from "mobx-react-lite";
import { AlertModal } from "@/components/legacy/AlertModal";
import { Picture } from "@/components/ui/Picture";
import { useOptimizedImageSource } from "@/components/ui/useOptimizedImageSource";
import { useRootStore } from "@/stores/RootStoreContext";

/** Shows the newest alert of the app above every screen and sheet. The root draws it, once. */
export const CurrentAlert = observer(function CurrentAlert() {
  const { AlertsStore } = useRootStore();
  const alert = AlertsStore.current;
  if (!alert) return null;
  return (
    <AlertModal
      buttonText={alert.dismissText.toUpperCase()}
      message={alert.body}
      onButtonPress={AlertsStore.dismissCurrent}
      show
      title={alert.title}
    >
      {!!alert.image && <AlertPicture address={alert.image} />}
    </AlertModal>
  );
});

function AlertPicture({ address }: { address: string }) {
  const source = useOptimizedImageSource(address, { width: 300, height: 100 });
  return <Picture className="mt-3 h-[100px] w-full" contentFit="contain" source={source} />;
}
