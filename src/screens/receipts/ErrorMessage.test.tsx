/*
 * Checks the customer care line that ErrorMessage shows for a transaction error, with and without
 * a care address in the config, and what a press on it opens.
 */
import { fireEvent, render, screen } from "@testing-library/react-native";
import { Linking } from "react-native";
import { getConfig } from "@/services/config";
import { ErrorMessage } from "./ErrorMessage";

// Only getConfig is replaced and the module's other exports stay real, so each row can set its own
// address.
jest.mock("@/services/config", () => ({ ...jest.requireActual("@/services/config"), getConfig: jest.fn() }));

test.each([
  { email: "care@example.com", team: "team at care@example.com", opened: /^mailto:care@example.com$/ },
  { email: "", team: "team", opened: /^https:\/\/help\./ },
])("a build whose customers write to $email names the $team", async ({ email, team, opened }) => {
  jest.mocked(getConfig).mockReturnValue({ STORY_MODE: false, CUSTOMER_CARE_EMAIL: email });
  // The spy resolves without opening anything.
  const openURL = jest.spyOn(Linking, "openURL").mockResolvedValue(undefined);
  await render(<ErrorMessage messageOrReceiptErrorCode="TRANSACTION_ERROR" />);
  const text = `We encountered an issue. Please reach out to our customer care ${team} for assistance.`;
  await fireEvent.press(screen.getByText(text));
  expect(openURL).toHaveBeenCalledWith(expect.stringMatching(opened));
});
