import { observer } from "mobx-react-lite";
import { AddToOrderButton, InPageMessage, ModalSheetStickyFooter } from "@/components/ui";
import { useRootStore } from "@/stores/RootStoreContext";

export const AddToOrderFooter = observer(function AddToOrderFooter({ onPress }: { onPress: () => void }) {
  const { ProductDetailsState } = useRootStore();
  const { displayProduct, formattedKilojoules, hasFailedToLoad, loading, totals } = ProductDetailsState;
  const energy = displayProduct?.kilojoules;
  return (
    <ModalSheetStickyFooter className="gap-3" revealThreshold="always" testID="product-detail-footer">
      {hasFailedToLoad && (
        <InPageMessage
          body="We couldn't load the options for this item. Please check your connection."
          linkText="Try again"
          onLinkPress={() => ProductDetailsState.loadDetailedProduct()}
          variant="error"
        />
      )}
      <AddToOrderButton
        fullWidth
        kilojoules={formattedKilojoules ?? (typeof energy === "number" ? `${energy}kJ` : undefined)}
        loading={loading}
        onPress={onPress}
        price={totals?.formattedPrice}
        testID="add-to-order-button"
      >
        Add to order
      </AddToOrderButton>
    </ModalSheetStickyFooter>
  );
});
