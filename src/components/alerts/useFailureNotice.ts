import { useNavigation } from "@react-navigation/native";
import { useContext } from "react";
import { TakesPressesContext } from "@/components/ui/usePressInFront";
import { useHasMemberLeft } from "@/stores/member/useHasMemberLeft";
import { useRootStore } from "@/stores/RootStoreContext";

type Failure = { title: string; body: string };

/**
 * Gives what tells the member that something didn't work which they began on the screen around. The screen says it
 * itself while it is in front; after that an alert does. Once they have signed out, nobody hears of it.
 */
export function useFailureNotice(): (failure: Failure, sayHere: (failure: Failure) => void) => void {
  const { AlertsStore } = useRootStore();
  const navigation = useNavigation();
  const takesPresses = useContext(TakesPressesContext);
  const hasMemberLeft = useHasMemberLeft();

  return (failure, sayHere) => {
    if (hasMemberLeft()) return;
    if (takesPresses(navigation)) sayHere(failure);
    else AlertsStore.add(failure);
  };
}
