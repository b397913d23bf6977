import type { ComponentProps } from "react";
import { ScrollView } from "react-native";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { Button } from "./Button";
import { FloatingFooter } from "./FloatingFooter";
import { TextField } from "./TextField";

type Props = ComponentProps<typeof FloatingFooter>;

export default {
  title: "UI/FloatingFooter",
  component: FloatingFooter,
  decorators: [frame("flex-1 bg-warm-white-2")],
} satisfies Meta<Props>;

export const LongForm: Story<Props> = {
  render: () => (
    <>
      <ScrollView contentContainerClassName="gap-4 p-4 pb-28">
        {["Given name", "Family name", "Email", "Mobile", "Street", "Suburb", "Postcode"].map((label) => (
          <TextField key={label} label={label} onChangeText={action(label)} />
        ))}
      </ScrollView>
      <FloatingFooter>
        <Button fullWidth onPress={action("onPress")}>
          Save
        </Button>
      </FloatingFooter>
    </>
  ),
};
