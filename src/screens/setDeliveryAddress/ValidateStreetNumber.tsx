import { IconLine } from "@/components/delivery/IconLine";
import { Form, useSchemaForm } from "@/components/form";
import { Alert, Body, Button, FormstateText, Label } from "@/components/legacy";
import { icons } from "@/components/ui/icons";
import { schemas } from "@/schemas/schemas";

type ValidateStreetNumberProps = {
  address: string;
  /** The one that the guest may have meant. */
  streetNumber?: string;
  saveStreetNumber: (values: { streetNumber: string }) => void;
};

export function ValidateStreetNumber({
  address,
  streetNumber = "",
  saveStreetNumber,
}: ValidateStreetNumberProps) {
  const form = useSchemaForm({
    schema: schemas.streetNumber,
    initialValues: { streetNumber },
    onSubmit: saveStreetNumber,
  });

  return (
    <Form form={form}>
      <Label>Delivery Address</Label>
      <IconLine icon={icons.location}>
        <Body numberOfLines={1} variant={3}>
          {address}
        </Body>
      </IconLine>
      <FormstateText label="Street Number" maxLength={15} name="streetNumber" />
      {!!streetNumber && (
        <Alert
          text="We had a problem locating your exact address. Please confirm your street address number"
          type="info"
        />
      )}
      <Button onPress={form.submit} title="Confirm Address" />
    </Form>
  );
}
