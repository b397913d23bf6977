import { fireEvent, render, screen } from "@testing-library/react-native";
import type { ComponentProps } from "react";
import { withStores } from "@/catalogue/withStores";
import { analytics } from "@/services/analytics";
import { PointsRedemptionToggleRow } from "./PointsRedemptionToggleRow";

const mockNavigate = jest.fn();
jest.mock("@react-navigation/native", () => ({
  ...jest.requireActual("@react-navigation/native"),
  useNavigation: () => ({ navigate: mockNavigate }),
}));

async function open(isSignedIn: boolean, props: Partial<ComponentProps<typeof PointsRedemptionToggleRow>>) {
  const Row = () => <PointsRedemptionToggleRow enabled onToggle={() => {}} testID="row" {...props} />;
  const InStores = () => withStores({ MemberStore: { isSignedIn } })(Row, { args: {} });
  await render(<InStores />);
}

test.each([
  {
    props: { availablePointsDollars: "1024.50" },
    text: "Use points to take off up to $1,024.50",
    isOn: true,
  },
  { props: { pointsAmountDollars: 12.5 }, text: "$12.50 in points applied. Well played.", isOn: true },
  { props: { disabled: true }, text: "No points available to redeem", isOn: false },
  { props: { disabledReason: "not for catering" }, text: "Sorry, not for catering", isOn: false },
])("a member reads: $text", async ({ props, text, isOn }) => {
  await open(true, props);
  expect(screen.getByText(text)).toBeTruthy();
  expect(screen.queryByRole("switch", { checked: true }) !== null).toBe(isOn);
});

test("a guest is led to sign in, unless the screen does that itself", async () => {
  const track = jest.spyOn(analytics, "track").mockImplementation();
  const onSignInPress = jest.fn();
  for (const props of [{ onSignInPress }, {}]) {
    await open(false, props);
    await fireEvent.press(screen.getByRole("link"));
  }
  expect(onSignInPress).toHaveBeenCalledTimes(1);
  expect(track.mock.calls).toEqual([["User Sign In Clicked", { location: "Menu Points Banner" }]]);
  expect(mockNavigate.mock.calls).toEqual([
    ["LoginFlow", { landingScreen: "Menu", initialScreen: "AccountSignIn" }],
  ]);
});
