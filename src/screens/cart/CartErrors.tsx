import { observer } from "mobx-react-lite";
import { InPageMessage, LoadFailure } from "@/components/ui";
import { useRootStore } from "@/stores/RootStoreContext";

/** What keeps the order from being placed. */
export const CartErrors = observer(function CartErrors() {
  const { CartStore, MenuStore, OrderStore } = useRootStore();
  return (
    <>
      {MenuStore.hasFailedToLoad && <LoadFailure className="" onRetry={MenuStore.loadMenu} what="the menu" />}
      {CartStore.hasNetworkError && (
        <InPageMessage
          body="We couldn't check your order. Please check your internet connection and try again."
          heading="Connection error"
          variant="error"
        />
      )}
      {/* Each check gives an error a new id, and a screen reader would read it out again. */}
      {OrderStore.allErrors.map(({ heading, message, type }) => (
        <InPageMessage body={message} heading={heading} key={`${type} ${message}`} variant="error" />
      ))}
    </>
  );
});
