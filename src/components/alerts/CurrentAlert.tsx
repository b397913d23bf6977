import { observer } from "mobx-react-lite";
import { AlertModal } from "@/components/legacy/AlertModal";
import { Picture } from "@/components/ui/Picture";
import { TextLink } from "@/components/ui/TextLink";
import { useOptimizedImageSource } from "@/components/ui/useOptimizedImageSource";
import { NAVIGATION } from "@/constants";
import { navigationService } from "@/navigation/navigationService";
import { openMenu } from "@/navigation/openMenu";
import { useRootStore } from "@/stores/RootStoreContext";

/** Shows the newest alert of the app above every screen and sheet. The root draws it, once. */
export const CurrentAlert = observer(function CurrentAlert() {
  const { AlertsStore, OrderStore } = useRootStore();
  const alert = AlertsStore.current;
  if (!alert) return null;
  // Whoever pays has to read first what came of it.
  if (alert.leadsToMenu && OrderStore.needsScreen) return null;

  // The rest of an order can be paid where it is.
  const canStay = alert.leadsToMenu && navigationService.getCurrentRoute() !== NAVIGATION.MENU;

  function handlePress(): void {
    AlertsStore.dismissCurrent();
    if (alert?.leadsToMenu) openMenu();
  }

  return (
    <AlertModal
      // Each has a window of its own: the second tap of a double tap mustn't close the next one unread.
      key={AlertsStore.alerts.length}
      buttonText={alert.dismissText.toUpperCase()}
      message={alert.body}
      onButtonPress={handlePress}
      show
      title={alert.title}
    >
      {!!alert.image && <AlertPicture address={alert.image} />}
      {canStay && <TextLink onPress={AlertsStore.dismissCurrent}>Stay here</TextLink>}
    </AlertModal>
  );
});

function AlertPicture({ address }: { address: string }) {
  const source = useOptimizedImageSource(address, { width: 300, height: 100 });
  return <Picture className="mt-3 h-[100px] w-full" contentFit="contain" source={source} />;
}
