import { useNavigation } from "@react-navigation/native";
import { useContext, useState } from "react";
import { TakesPressesContext } from "@/components/ui/usePressInFront";
import { useHasMemberLeft } from "@/stores/member/useHasMemberLeft";
import { useRootStore } from "@/stores/RootStoreContext";

type Failure = { title: string; body: string };

/**
 * Gives what tells the member that something didn't work which they began on the screen around. The screen says it
 * itself while it is in front; after that an alert does. Once they have signed out, nobody hears of it; one whose session ended by itself does.
 */
export function useFailureNotice(): (failure: Failure, sayHere: (failure: Failure) => void) => void {
  const { AlertsStore, MemberStore } = useRootStore();
  const navigation = useNavigation();
  const takesPresses = useContext(TakesPressesContext);
  const hasMemberLeft = useHasMemberLeft();
  const [isForMembers] = useState(MemberStore.isSignedIn);

  return (failure, sayHere) => {
    if (hasMemberLeft()) return;
    // A member's screen is about to close once their session has ended.
    const staysOpen = MemberStore.isSignedIn || !isForMembers;
    if (staysOpen && takesPresses(navigation)) sayHere(failure);
    else AlertsStore.add(failure);
  };
}
