/*
 * Shows the checkbox row with and without a picture, ticked and unticked, without its border and
 * with a long text. The rows come from one helper.
 */
import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import { action, type Meta, type Story } from "@/catalogue/story";
import { ImageCheckboxRow } from "./ImageCheckboxRow";

type Props = ComponentProps<typeof ImageCheckboxRow>;

export default {
  title: "UI/ImageCheckboxRow",
  component: ImageCheckboxRow,
  argTypes: { checked: { control: "boolean" }, showTopBorder: { control: "boolean" } },
  decorators: [frame("p-4")],
} satisfies Meta<Props>;

/**
 * Drawn in code, so the story needs no image file.
 */
const LETTER_V =
  '<svg xmlns="http://www.w3.org/2000/svg" width="64" height="64"><path d="M0 0h64v64H0z" fill="#F7F1EE"/><path d="m22 20 10 24 10-24" fill="none" stroke="#333333" stroke-width="4"/></svg>';

/**
 * Puts the traces into a shared sentence; every row starts unticked and with a border.
 */
function diet(title: string, traces: string): Props {
  return {
    title,
    description: `May contain traces of ${traces} from possible cross-contact`,
    checked: false,
    showTopBorder: true,
    onPress: action("onPress"),
  };
}

const vegetarian = diet("Vegetarian", "meat");
/**
 * `btoa` takes only characters up to code 255, so the drawing has to keep to those.
 */
const vegan = { ...diet("Vegan", "animal products"), image: `data:image/svg+xml;base64,${btoa(LETTER_V)}` };
const wheat = diet("Not containing wheat", "wheat");

export const Default: Story<Props> = { args: vegetarian };
export const Checked: Story<Props> = { args: { ...vegetarian, checked: true } };
export const WithImage: Story<Props> = { args: vegan };
export const WithImageChecked: Story<Props> = { args: { ...vegan, checked: true } };
export const NoBorder: Story<Props> = {
  args: { ...diet("Not containing dairy", "dairy"), showTopBorder: false },
};
/**
 * Builds on the usual description, so it follows any change to the shared sentence.
 */
export const LongDescription: Story<Props> = {
  args: {
    ...wheat,
    description: `${wheat.description}. Please note that our kitchens handle wheat products.`,
  },
};
