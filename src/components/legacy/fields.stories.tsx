/*
 * Shows the form fields of the older look, first tied to a form and then on their own. In
 * WholeForm the fields get only a name and share the form that ReceiptForm puts around them.
 * Elsewhere NameField and Toggling hold the value in local state, or the props are fixed and
 * changes go to an action.
 */
import { type ComponentProps, type ReactNode, useState } from "react";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { withNavigation } from "@/catalogue/withNavigation";
import { Form, useSchemaForm } from "@/components/form";
import { useSchema } from "@/components/form/useSchema";
import { Button } from "@/components/ui";
import { Box, Flex } from "./Box";
import { Checkbox } from "./Checkbox";
import { DatePicker } from "./DatePicker";
import { Dropdown } from "./Dropdown";
import { FormstateCheckbox } from "./FormstateCheckbox";
import { FormstateInputToggle } from "./FormstateInputToggle";
import { FormstateRestaurantPicker } from "./FormstateRestaurantPicker";
import { FormstateSelect } from "./FormstateSelect";
import { FormstateText } from "./FormstateText";
import { InputContainer } from "./InputContainer";
import { InputField } from "./InputField";
import { InputLabel } from "./InputLabel";
import { KeyboardAvoidingView } from "./KeyboardAvoidingView";
import { Radio } from "./Radio";
import { StylePicker } from "./StylePicker";
import { ToggleSwitch } from "./ToggleSwitch";

export default {
  title: "Components/Fields",
  component: InputField,
  decorators: [frame("flex-1 bg-white p-4")],
} satisfies Meta<ComponentProps<typeof InputField>>;

/**
 * Shared by the select in the form and the free-standing dropdown.
 */
const STATES = [
  { label: "New South Wales", value: "NSW" },
  { label: "Victoria", value: "VIC" },
];

/** "Save" shows what the schema asks for. */
export const WholeForm: Story = {
  decorators: [withNavigation],
  // The names match the keys of the initial values in ReceiptForm. A name is the field's only tie
  // to the form, so the two have to change together.
  render: () => (
    <ReceiptForm>
      <FormstateRestaurantPicker name="restaurant" />
      <FormstateText label="Receipt number" name="receiptNumber" required />
      <FormstateSelect label="Date" name="date" placeholder="DD/MM/YYYY" required type="date" />
      <FormstateSelect items={STATES} label="State" name="state" placeholder="Choose a state" />
      <FormstateCheckbox label="Send me a copy" name="sendCopy" />
      <FormstateInputToggle label="Remember the restaurant" name="remember" />
    </ReceiptForm>
  ),
};
export const Text: Story = { render: () => <NameField /> };
/**
 * The message is fixed, so it stays while somebody types.
 */
export const TextWithError: Story = { render: () => <NameField error="Please tell us your name" /> };
/**
 * Neither control is given a value; changes go to the action. DatePicker gets no label of its own
 * here, so InputContainer and InputLabel put one above it.
 */
export const Choices: Story = {
  render: () => (
    <>
      <Dropdown
        items={STATES}
        label="State"
        onChange={action("onChange")}
        placeholder="Choose"
        type="select"
      />
      <InputContainer>
        <InputLabel label="Date of birth" required />
        <DatePicker onChange={action("onChange")} placeholder="DD/MM/YYYY" />
      </InputContainer>
    </>
  ),
};
/**
 * Each switch has its own Toggling, so that one can change without the other. The radios have no
 * handler and show the two fixed states.
 */
export const Switches: Story = {
  render: () => (
    <>
      <Toggling>
        {(checked, onPress) => <Checkbox checked={checked} label="Cutlery" onPress={onPress} />}
      </Toggling>
      <Toggling>
        {(checked, onPress) => <ToggleSwitch checked={checked} hasIcons label="Sauce" onPress={onPress} />}
      </Toggling>
      <Flex mt={2} style={{ gap: 12 }}>
        <Radio selected />
        <Radio />
      </Flex>
    </>
  ),
};
/**
 * The selection is fixed to "mild" by the props, and a choice goes to the action.
 */
export const StyledList: Story = {
  render: () => (
    <StylePicker
      items={[
        { value: "hot", label: "Hot" },
        { value: "mild", label: "Mild" },
      ]}
      onSelect={action("onSelect")}
      required
      title="Pick your heat"
      type="radio"
      values={["mild"]}
    />
  ),
};

/**
 * Owns the form, while the story supplies the fields as children. Save calls the form's own
 * submit, so the values reach the action through the form and not from the button.
 */
function ReceiptForm({ children }: { children: ReactNode }) {
  // Every field has an entry, and the restaurant and the date start as undefined because nothing
  // is chosen yet. One box starts ticked and the toggle starts off, so both states can be seen at
  // once.
  const form = useSchemaForm({
    schema: useSchema("addReceipt"),
    initialValues: {
      restaurant: undefined,
      receiptNumber: "",
      date: undefined,
      state: "",
      sendCopy: true,
      remember: false,
    },
    onSubmit: action("onSubmit"),
  });
  return (
    <Form form={form}>
      <KeyboardAvoidingView>
        <Box style={{ gap: 16 }}>
          {children}
          <Button onPress={form.submit}>Save</Button>
        </Box>
      </KeyboardAvoidingView>
    </Form>
  );
}

/**
 * Holds the typed name and passes it back as the value. The error state follows from the message,
 * so the two can't disagree: no message gives false.
 */
function NameField({ error }: { error?: string }) {
  const [name, setName] = useState("");
  return (
    <InputField
      errorMessage={error}
      isError={!!error}
      label="Name"
      onChange={setName}
      required
      value={name}
    />
  );
}

/**
 * Lends its state to a control that has none: the child function gets the current value and a
 * callback that flips it. It starts as true, so the first press switches off.
 */
function Toggling({ children }: { children: (checked: boolean, onPress: () => void) => ReactNode }) {
  const [checked, setChecked] = useState(true);
  return children(checked, () => setChecked(!checked));
}
