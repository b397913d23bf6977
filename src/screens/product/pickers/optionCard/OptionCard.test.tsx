/*
 * Renders the same option as a card and as a row, and compares the joined text of each, so that
 * the order of the parts is checked along with their presence.
 */
import { render, screen } from "@testing-library/react-native";
import { View } from "react-native";
import { ThemeProvider, theme } from "@/components/legacy";
import { OptionCard } from "./OptionCard";
import { OptionLabel } from "./OptionLabel";

const bacon = { label: "Bacon", text: "+ $2.00", isEligibleForDeliveryDiscount: true };

// An empty label falls back to the option's name, a filled one replaces it. When sold out, the
// card drops the delivery badge but the row keeps its note.
test.each([
  {
    given: { option: bacon, label: "" },
    card: "get free deliveryBacon+ $2.00",
    row: "Bacon+ $2.00Get Free Delivery",
  },
  {
    given: { option: { ...bacon, text: null, disabled: true, tags: [{ label: "new" }] }, label: "Rasher" },
    card: "Sold OutnewRasher",
    row: "RashernewSold OutGet Free Delivery",
  },
])("the card reads $card, the row $row", async ({ given, card, row }) => {
  await render(
    <ThemeProvider theme={theme}>
      <View testID="card">
        <OptionCard {...given} />
      </View>
      <View testID="row">
        <OptionLabel {...given} />
      </View>
    </ThemeProvider>,
  );
  expect(screen.getByTestId("card")).toHaveTextContent(card);
  expect(screen.getByTestId("row")).toHaveTextContent(row);
});
