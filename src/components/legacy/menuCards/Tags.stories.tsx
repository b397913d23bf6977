/*
 * Shows Tags in the component catalogue, first as single stories and then side by side on one
 * page. The named props near the top serve both, so a change to one of them shows in both places.
 * Each example goes through Sample, which adds the white box and an optional note around the real
 * component.
 */
import type { ComponentProps, ReactNode } from "react";
import { View } from "react-native";
import { Example, Showcase } from "@/catalogue/Showcase";
import type { Meta, Story } from "@/catalogue/story";
import { BodyExtraSmall } from "@/components/legacy";
import { Tags } from "./Tags";

type Props = ComponentProps<typeof Tags>;

export default { title: "Components/Tags", component: Tags } satisfies Meta<Props>;

/**
 * Long enough to overflow a small row: the default size shows all five and may wrap, while the
 * small one shows "Vegetarian", "Vegan" and "+3".
 */
const five = ["Vegetarian", "Vegan", "Halal", "Gluten Friendly", "No Egg"];
const single: Props = { labels: ["Halal"] };
const two: Props = { labels: ["Vegetarian", "Halal"] };
const manyFull: Props = { labels: five, size: "default" };
const manySmall: Props = { labels: five, size: "small" };
/**
 * VO cuts the small row to one label, so this reads "VO" and "+2".
 */
const priority: Props = { labels: ["VO", "Halal", "No Egg"], size: "small" };

/**
 * Makes a story of one sample. The values go in as args and come back to render as props, so the
 * sample follows what the catalogue passes; the note is fixed when the story is made.
 */
const alone = (args: Props, note?: string): Story<Props> => ({
  args,
  render: (props) => (
    <View className="flex-1 bg-warm-white-1 p-12">
      <Sample note={note} {...props} />
    </View>
  ),
});

export const SingleTag = alone(single);
export const TwoTags = alone(two);
export const ManyTagsFullSize = alone(manyFull);
export const ManyTagsSmallSize = alone(manySmall);
export const VegetarianPriority = alone(priority, "With VO or VGO, a small row shows one tag");

/**
 * Takes no args; each sample has its props written in place. VO and VGO shorten a small row but do
 * not move to its front: the burger's four labels read "Vegetarian" and "+3", and the salad's
 * seven "Vegetarian" and "+6". The empty example needs its child text, because Tags draws nothing
 * there.
 */
export const AllExamples: Story<Props> = {
  render: () => (
    <View className="flex-1 bg-warm-white-1">
      <Showcase
        description="Dietary preference tags with new Visual Identity styling (14px, newTextSecondary color)"
        title="Tags Component - New VI"
      >
        <Example title="Single Tag">
          <Sample {...single} />
        </Example>
        <Example title="Two Tags">
          <Sample {...two} />
        </Example>
        <Example title="Many Tags (Full Size)">
          <Sample {...manyFull} />
        </Example>
        <Example title="Many Tags (Small Size)">
          <Sample {...manySmall} />
        </Example>
        <Example title="Vegetarian/Vegan Priority (Small)">
          <Sample {...priority} />
          <Sample labels={["VGO", "Vegan", "Gluten Friendly"]} size="small" />
        </Example>
        <Example title="Common Dietary Preferences">
          {["Halal", "Vegetarian", "Vegan", "Gluten Friendly", "No Egg"].map((label) => (
            <Sample key={label} labels={[label]} />
          ))}
        </Example>
        <Example title="Real-World Examples">
          <Sample {...single} note="Zesta-Zesta Chicken (Halal only)" size="small" />
          <Sample
            labels={["Vegetarian", "Vegan", "VO", "VGO"]}
            note="Veggie Burger (Multiple preferences)"
            size="small"
          />
          <Sample labels={[...five, "VO", "VGO"]} note="Garden Salad (5+ preferences)" size="small" />
        </Example>
        <Example title="Legacy Styling (Old)">
          <Sample labels={["Halal", "Vegetarian"]} useNewVI={false} />
        </Example>
        <Example title="Custom Color">
          <Sample color="#CE0924" labels={["Halal", "Vegetarian"]} note="Override color prop" />
        </Example>
        <Example title="Empty Labels">
          <Sample labels={[]} note="Returns null when labels array is empty">
            <BodyExtraSmall color="grey70">(Nothing rendered)</BodyExtraSmall>
          </Sample>
        </Example>
      </Showcase>
    </View>
  ),
};

/**
 * Takes note and children out before the spread, so that Tags receives its own props alone. The
 * children stand below the tags in the same box.
 */
function Sample({ note, children, ...props }: Props & { note?: string; children?: ReactNode }) {
  return (
    <View className="gap-2">
      {!!note && <BodyExtraSmall color="grey70">{note}</BodyExtraSmall>}
      <View className="rounded-lg bg-white p-9">
        <Tags {...props} />
        {children}
      </View>
    </View>
  );
}
