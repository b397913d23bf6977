import { fireEvent, render, screen } from "@testing-library/react-native";
import { TextField } from "./TextField";

const isMasked = () => screen.getByLabelText("Password").props.secureTextEntry;

test("a password is masked until the guest asks to see it", async () => {
  await render(<TextField label="Password" secureTextEntry />);
  expect(isMasked()).toBe(true);

  await fireEvent.press(screen.getByRole("button", { name: "Show password" }));
  expect(isMasked()).toBe(false);

  await fireEvent.press(screen.getByRole("button", { name: "Hide password" }));
  expect(isMasked()).toBe(true);
});

test("its error is spoken on a phone, whose texts know only the older name for that", async () => {
  await render(<TextField error="Invalid number" label="Code" />);
  expect(screen.getByText("Invalid number")).toHaveProp("accessibilityLiveRegion", "polite");
});

test("a field that turns into a password field is masked", async () => {
  await render(<TextField label="Password" />);
  expect(isMasked()).toBe(false);

  await screen.rerender(<TextField label="Password" secureTextEntry />);
  expect(isMasked()).toBe(true);
});
