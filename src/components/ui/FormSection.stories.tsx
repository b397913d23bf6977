import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { FormSection } from "./FormSection";
import { Text } from "./Text";

type Props = ComponentProps<typeof FormSection>;

export default {
  title: "UI/FormSection",
  component: FormSection,
  decorators: [frame("bg-warm-white-2")],
  parameters: { layout: "fullscreen" },
} satisfies Meta<Props>;

export const Default: Story<Props> = {
  render: () => (
    <>
      <FormSection>
        <Text>This is content inside a form section with a bottom border.</Text>
      </FormSection>
      <FormSection>
        <Text>Another section below the first one.</Text>
      </FormSection>
    </>
  ),
};

export const WithoutBorder: Story<Props> = {
  render: () => (
    <FormSection showBorder={false}>
      <Text>This section has no bottom border.</Text>
    </FormSection>
  ),
};

export const MultipleStacked: Story<Props> = {
  render: () => (
    <>
      {[1, 2].map((number) => (
        <FormSection key={number}>
          <Text className="font-bold">Section {number}</Text>
          <Text>Content for section {number}</Text>
        </FormSection>
      ))}
      <FormSection showBorder={false}>
        <Text className="font-bold">Section 3 (No Border)</Text>
        <Text>Last section without border</Text>
      </FormSection>
    </>
  ),
};
