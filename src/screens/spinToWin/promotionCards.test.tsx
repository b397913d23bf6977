/*
 * Renders two kinds of promotion card within the legacy theme, and checks what the customer reads
 * and what is reported. The offer cases look at the card's joined text. The content card's
 * callbacks all write to one list, which so holds their order as well as their number.
 */
import { fireEvent, render, screen } from "@testing-library/react-native";
import { ThemeProvider, theme } from "@/components/legacy";
import { Offer } from "@/stores/offers/Offer";
import { BrazePromotionCard } from "./BrazePromotionCard";
import { OfferPromotionCard } from "./OfferPromotionCard";

const wrapper = ({ children }: { children: React.ReactNode }) => (
  <ThemeProvider theme={theme}>{children}</ThemeProvider>
);

// The offer's name and the button's label run together, as no space is added between two text
// elements.
test.each([
  { props: {}, text: "Free chipsRedeem Online" },
  { props: { isApplied: true }, text: "Free chipsAPPLIED" },
  { props: { hideButton: true }, text: "Free chips" },
])("an offer without an expiry date and with $props reads: $text", async ({ props, text }) => {
  const offer = new Offer({ id: "1", name: "Free chips", type: 2 });
  await render(<OfferPromotionCard offer={offer} {...props} />, { wrapper });
  expect(screen.getByTestId("promotion-card")).toHaveTextContent(text);
});

test("a content card reports that it was seen, and a press before passing it on", async () => {
  const calls: string[] = [];
  const brazeData = {
    header: "Wing week",
    brazeLogImpression: () => calls.push("impression"),
    brazeLogClick: () => calls.push("click"),
  };
  await render(<BrazePromotionCard brazeData={brazeData} onPress={() => calls.push("press")} />, { wrapper });
  await fireEvent.press(screen.getByText("Wing week"));
  // The impression comes first because rendering alone reports it, before anything is pressed.
  expect(calls).toEqual(["impression", "click", "press"]);
});
