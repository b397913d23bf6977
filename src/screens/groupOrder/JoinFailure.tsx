import { useNavigation } from "@react-navigation/native";
import { AlertModal } from "@/components/legacy";
import { closeOwnRoute } from "@/navigation/closeOwnRoute";

type JoinFailureProps = {
  /** Empty while nothing has gone wrong. */
  message: string;
  onDismiss: () => void;
};

/** Says why the guest can't join, and closes the screen that it stands in. */
export function JoinFailure({ message, onDismiss }: JoinFailureProps) {
  const navigation = useNavigation();
  return (
    <AlertModal
      buttonText="Take me back"
      message={message}
      onButtonPress={() => {
        onDismiss();
        closeOwnRoute(navigation);
      }}
      show={!!message}
      title="Something went wrong"
    />
  );
}
