import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { SectionHeader } from "./SectionHeader";

type Props = ComponentProps<typeof SectionHeader>;

export default {
  title: "UI/SectionHeader",
  component: SectionHeader,
  parameters: { layout: "padded" },
  decorators: [frame("gap-8 bg-warm-white-2 p-4")],
} satisfies Meta<Props>;

export const Default: Story<Props> = { render: () => <SectionHeader title="How many guests?" /> };
export const WithSubtitle: Story<Props> = {
  render: () => (
    <SectionHeader
      subtitle="This'll give us an idea of how much food to give you. Obviously."
      title="How many guests?"
    />
  ),
};
export const WithRequired: Story<Props> = {
  render: () => <SectionHeader required title="How are y'all feeling?" />,
};
export const WithRequiredAndSubtitle: Story<Props> = {
  render: () => (
    <SectionHeader
      required
      subtitle="This will apply to all items. But don't worry, you can change it later."
      title="Pick your heat"
    />
  ),
};
export const AllVariants: Story<Props> = {
  render: () => (
    <>
      <SectionHeader title="Simple Title" />
      <SectionHeader subtitle="A helpful description below the title." title="With Subtitle" />
      <SectionHeader required title="Required Field" />
      <SectionHeader required subtitle="This section has all the options enabled." title="All Options" />
    </>
  ),
};
