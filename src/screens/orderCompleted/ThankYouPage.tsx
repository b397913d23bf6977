import { Body, Box, Button, H3, Screen } from "@/components/legacy";
import { Confetti } from "@/components/orders/Confetti";
import { ORDER_TYPES } from "@/constants";
import { MealBag } from "./MealBag";

type ThankYouPageProps = { orderType: string | null | undefined; onClose: () => void };

export function ThankYouPage({ orderType, onClose }: ThankYouPageProps) {
  const heading = getHeading(orderType);
  return (
    <Screen backgroundColor="background" scrollable>
      <Box left={0} position="absolute" top={0} width="100%">
        <Confetti height={220} />
      </Box>
      <Box flexGrow={1} justifyContent="space-between" pb="18px" pt="60px">
        <Box justifyContent="center" minHeight={100}>
          {!!heading && <H3 textAlign="center">{heading}</H3>}
        </Box>
        <Box alignItems="center" mb={2} mt={6}>
          <Body mb={2} mx="72px" textAlign="center" variant={3}>
            We hope everything tastes even better than expected.
          </Body>
          <MealBag />
        </Box>
        <Box mx="18px">
          <Button onPress={onClose} title="Close" />
        </Box>
      </Box>
    </Screen>
  );
}

function getHeading(orderType: ThankYouPageProps["orderType"]): string | undefined {
  if (orderType === ORDER_TYPES.DELIVERY) return "Your order was\ndelivered";
  return orderType === ORDER_TYPES.PICK_UP || orderType === ORDER_TYPES.DINE_IN
    ? "Enjoy your meal"
    : undefined;
}
