/*
 * Tests what the form fields keep of what is typed, pasted or chosen, by reading the form's value
 * rather than the text on the screen. renderField draws the controls in a form with a single field
 * and returns a reader; the tests then fire events and compare what the reader gives. A value can
 * change while typing and again on leaving, so both tables send the text first and the blur after
 * it.
 */
import { fireEvent, render, screen } from "@testing-library/react-native";
import type { ReactNode } from "react";
import { type ObjectShape, object, string } from "yup";
import { Form, useSchemaForm } from "@/components/form";
import { schemas } from "@/schemas/schemas";
import { FormstateCheckbox, FormstateSelect, FormstateText } from ".";

/** Draws the controls of a form that has one field. Returns what reads its value. */
async function renderField(
  controls: ReactNode,
  initialValue: string | string[] = "",
  name = "field",
  rule: ObjectShape[string] = string().required("Please choose"),
) {
  // Set anew by each render of OneField. The returned function looks it up when called, so it
  // reads through the form of the latest render.
  let readValue: () => unknown;
  // A component of its own, because useSchemaForm is a hook and has to run during a render.
  function OneField() {
    // The schema and the initial values share this name, and the controls passed in must use it
    // too.
    const schema = object({ [name]: rule });
    const form = useSchemaForm({ schema, initialValues: { [name]: initialValue }, onSubmit() {} });
    readValue = () => form.getValues(name);
    return <Form form={form}>{controls}</Form>;
  }
  await render(<OneField />);
  return () => readValue();
}

/**
 * The flag tells leaving from typing, so the cents show which of the two the formatter was called
 * for.
 */
const addCents = (text: string, isLeaving: boolean) => (isLeaving ? `${text}.00` : text);

// All rows pass addCents, but the card types keep their own format and gain no cents. 122 becomes
// 12/2, and 4111-11111 loses its dash and is grouped in fours.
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

/**
 * The rules are those of the app's own schemas, so the table covers field and schema together.
 */
const card = schemas.makeCreditCard([]).fields;
const { email, givenName, mobile, password } = schemas.signUp.fields;
const { cardNumber } = schemas.addGiftCard.fields;
const { code } = schemas.confirmSignIn.fields;

test.each([
  { name: "code", rule: code, maxLength: 6, pasted: "479 981", kept: "479981" },
  { name: "code", rule: code, maxLength: 6, pasted: " 479981\u202C", kept: "479981" },
  { name: "cardNumber", rule: cardNumber, maxLength: 11, pasted: "ARD 1000001 ", kept: "ARD1000001" },
  {
    name: "creditCardNumber",
    rule: card.creditCardNumber,
    type: "creditCard",
    maxLength: 19,
    pasted: " 4111 1111 1111 1111",
  },
  ...[
    { pasted: "3/30", kept: "03/30" },
    { pasted: "1/28", kept: "01/28" },
    { pasted: "03/2030", kept: "03/30" },
  ].map((row) => ({
    name: "creditCardExpiryDate",
    rule: card.creditCardExpiryDate,
    type: "expiryDate" as const,
    maxLength: 5,
    ...row,
  })),
  { name: "email", rule: email, pasted: "ada@example.com ", kept: "ada@example.com" },
  { name: "mobile", rule: mobile, pasted: "+61 412 345-678", kept: "+61412345678" },
  { name: "givenName", rule: givenName, pasted: " Ada Maria ", kept: "Ada Maria" },
  { name: "password", rule: password, pasted: " Ada eats ", kept: " Ada eats " },
] as const)(
  "'$pasted' pasted as $name is kept as '$kept'",
  async ({ name, rule, pasted, kept = pasted.trim(), ...field }) => {
    const readValue = await renderField(
      <FormstateText {...field} name={name} testID="text" />,
      "",
      name,
      rule,
    );
    await fireEvent.changeText(screen.getByTestId("text-input"), pasted);
    // Read only after leaving, since a field may finish its format there, as the cents above show.
    await fireEvent(screen.getByTestId("text-input"), "blur");
    expect(readValue()).toBe(kept);
  },
);

test("a full field keeps what stood there, wherever somebody types on", async () => {
  const field = <FormstateText maxLength={6} name="field" testID="text" />;
  const readValue = await renderField(field, "479981");
  // One digit too many at the end, at the start and in the middle. Cutting to six would turn
  // 5479981 into 547998 and lose the old code, so the old value has to stay.
  for (const typed of ["4799812", "5479981", "4795981"]) {
    await fireEvent.changeText(screen.getByTestId("text-input"), typed);
    expect(readValue()).toBe("479981");
  }
  // A wholly different text is cut to its first six characters instead.
  await fireEvent.changeText(screen.getByTestId("text-input"), "123456789");
  expect(readValue()).toBe("123456");
  // The emoji takes two UTF-16 units, so the text is seven long. A cut at six would leave half of
  // it; the whole emoji goes.
  await fireEvent.changeText(screen.getByTestId("text-input"), "Mia M🎉");
  expect(readValue()).toBe("Mia M");
});

test("the box of a list's member adds it and takes it out again", async () => {
  // The form's value is an array and the box stands for one member, so a press must leave "halal"
  // alone.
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
  // The options have to be opened with the button before each choice.
  const choose = async (name: string) => {
    await fireEvent.press(screen.getByRole("button"));
    await fireEvent.press(screen.getByRole("radio", { name }));
  };

  await choose("Victoria");
  expect(readValue()).toBe("VIC");
  expect(screen.queryByText("Please choose")).toBeNull();
  // The placeholder is an option too; choosing it leaves the required field without a choice.
  await choose("State");
  expect(screen.getByText("Please choose")).toBeTruthy();
});
