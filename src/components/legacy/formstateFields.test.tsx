import { fireEvent, render, screen } from "@testing-library/react-native";
import type { ReactNode } from "react";
import { object, string } from "yup";
import { Form, useSchemaForm } from "@/components/form";
import { FormstateCheckbox, FormstateSelect, FormstateText } from ".";

/** Draws the controls of a form whose one field is called "field". Returns what reads its value. */
async function renderField(controls: ReactNode, initialValue: string | string[] = "") {
  let readValue: () => unknown;
  function OneField() {
    const schema = object({ field: string().required("Please choose") });
    const form = useSchemaForm({ schema, initialValues: { field: initialValue }, onSubmit() {} });
    readValue = () => form.getValues("field");
    return <Form form={form}>{controls}</Form>;
  }
  await render(<OneField />);
  return () => readValue();
}

const addCents = (text: string, isLeaving: boolean) => (isLeaving ? `${text}.00` : text);

test.each([
  { type: "expiryDate", typed: "122", kept: "12/2", left: "12/2" },
  { type: "creditCard", typed: "4111-11111 ", kept: "4111 1111 1", left: "4111 1111 1" },
  { type: "numeric", typed: "12", kept: "12", left: "12.00" },
  { type: "numeric", typed: "", kept: "", left: "" },
] as const)(
  "'$typed' in a field of type $type is kept as '$kept', and as '$left' once left",
  async ({ type, typed, kept, left }) => {
    const readValue = await renderField(
      <FormstateText formatter={addCents} name="field" testID="text" type={type} />,
    );
    await fireEvent.changeText(screen.getByTestId("text-input"), typed);
    expect(readValue()).toBe(kept);
    await fireEvent(screen.getByTestId("text-input"), "blur");
    expect(readValue()).toBe(left);
  },
);

test("the box of a list's member adds it and takes it out again", async () => {
  const readValue = await renderField(<FormstateCheckbox label="Vegan" name="field" value="vegan" />, [
    "halal",
  ]);
  await fireEvent.press(screen.getByRole("checkbox", { checked: false }));
  expect(readValue()).toEqual(["halal", "vegan"]);
  await fireEvent.press(screen.getByRole("checkbox", { checked: true }));
  expect(readValue()).toEqual(["halal"]);
});

test("a list keeps the choice, and shows its error when nothing is chosen", async () => {
  const items = [{ label: "Victoria", value: "VIC" }];
  const readValue = await renderField(<FormstateSelect items={items} name="field" placeholder="State" />);
  const choose = async (name: string) => {
    await fireEvent.press(screen.getByRole("button"));
    await fireEvent.press(screen.getByRole("radio", { name }));
  };

  await choose("Victoria");
  expect(readValue()).toBe("VIC");
  expect(screen.queryByText("Please choose")).toBeNull();
  await choose("State");
  expect(screen.getByText("Please choose")).toBeTruthy();
});
