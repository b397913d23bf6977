/*
 * Ends the page with a note on the receipt and a link to the help desk. The market is read while
 * rendering, since a hook can't be called in a press handler; the handler then passes it on with
 * the contact address.
 */
import { Body, Box, LinkButton } from "@/components/legacy";
import { ZENDESK_CONTACT_US_URL } from "@/constants";
import { openHelpDesk } from "@/services/links";
import { useMarket } from "@/services/market";

export function ClosingLines() {
  const market = useMarket();
  const handleContact = () => openHelpDesk(market, ZENDESK_CONTACT_US_URL);
  return (
    <Box alignItems="center" px="18px" py={2}>
      <Body mb="6px" textAlign="center" variant={4}>
        Please check your email for your receipt.
      </Body>
      <Box flexDirection="row" flexWrap="wrap" justifyContent="center">
        <Body color="grey600" variant={4}>
          {"Experience a problem?  "}
        </Body>
        <LinkButton onPress={handleContact} title="Get in touch" variant={2} />
      </Box>
    </Box>
  );
}
