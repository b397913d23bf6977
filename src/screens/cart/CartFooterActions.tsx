import { Button, ButtonGroup } from "@/components/ui";

type CartFooterActionsProps = {
  showKeepBrowsing: boolean;
  onKeepBrowsing: () => void;
  onCheckout: () => void;
  checkoutTitle: string;
  checkoutDisabled?: boolean;
  isLoading?: boolean;
};

export function CartFooterActions({
  showKeepBrowsing,
  onKeepBrowsing,
  onCheckout,
  checkoutTitle,
  checkoutDisabled = false,
  isLoading = false,
}: CartFooterActionsProps) {
  return (
    <ButtonGroup direction="horizontal" equalWidth spacing="small">
      {showKeepBrowsing && (
        <Button fullWidth onPress={onKeepBrowsing} variant="secondary">
          Keep browsing
        </Button>
      )}
      <Button
        disabled={checkoutDisabled}
        fullWidth
        loading={isLoading}
        loadingText={checkoutTitle}
        onPress={onCheckout}
      >
        {checkoutTitle}
      </Button>
    </ButtonGroup>
  );
}
