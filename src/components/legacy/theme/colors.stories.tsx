/*
 * Draws the palette as a scrolling page. `listPalette` sorts the flat record of colours into
 * families; one with several shades becomes a `Group` that opens on a tap, and a lone colour is
 * drawn as a `Swatch` straight away. Each group keeps its own open state, so several can be open
 * at once.
 */
import { useState } from "react";
import { ScrollView } from "react-native";
import type { Meta, Story } from "@/catalogue/story";
import { colors } from "@/constants";
import { BaseText } from "../BaseText";
import { Box, type BoxProps } from "../Box";
import { TouchableOpacity } from "../TouchableOpacity";

type Shade = { name: string; value: string };

export default { title: "Design Tokens/Colors", component: ColorPalette } satisfies Meta;

export const AllColors: Story = {};

function ColorPalette() {
  return (
    <ScrollView className="flex-1 bg-white" contentContainerClassName="p-12">
      <BaseText fontSize={24} fontWeight="bold">
        Color Palette
      </BaseText>
      <BaseText color="grey70" mb={2}>
        Tap a color group to expand and see all shades
      </BaseText>
      {listPalette().map(({ name, shades }) =>
        shades.length > 1 ? (
          <Group key={name} name={name} shades={shades} />
        ) : (
          shades.map((shade) => <Swatch key={name} {...shade} />)
        ),
      )}
    </ScrollView>
  );
}

function Group({ name, shades }: { name: string; shades: Shade[] }) {
  const [isExpanded, setIsExpanded] = useState(false);
  // Used by both the open and the closed view. "2px" is a text because a bare 2 would count as two
  // spacing steps, 24 pixels.
  const title = (
    <BaseText fontSize={18} fontWeight="bold" mb={isExpanded ? 1 : "2px"}>
      {name}
    </BaseText>
  );
  // The whole box is the button, so a tap on a shade in an open group closes it. A closed group
  // previews at most four shades, each 7 pixels further right: the fourth runs from 21 to 81,
  // within the width of 88. The offsets are texts in px, as a bare 7 would be step 7, 84 pixels.
  return (
    <Box
      accessibilityRole="button"
      activeOpacity={0.7}
      aria-expanded={isExpanded}
      as={TouchableOpacity}
      bg="backgroundLight"
      borderColor={isExpanded ? "black" : "grey100"}
      borderRadius={12}
      borderWidth={1}
      mb={2}
      onPress={() => setIsExpanded(!isExpanded)}
      p={3}
    >
      {isExpanded ? (
        <>
          {title}
          {shades.map((shade) => (
            <Swatch key={shade.name} {...shade} />
          ))}
        </>
      ) : (
        <Box alignItems="center" flexDirection="row" flexWrap="wrap">
          <Box height={60} mr={3} width={88}>
            {shades.slice(0, 4).map((shade, index) => (
              <Square
                bg={shade.value}
                boxShadow="0 1px 2px rgba(0, 0, 0, 0.1)"
                key={shade.name}
                left={`${7 * index}px`}
                position="absolute"
              />
            ))}
          </Box>
          <Box>
            {title}
            <BaseText color="grey70" fontSize={12}>
              {shades.length} shades
            </BaseText>
          </Box>
        </Box>
      )}
    </Box>
  );
}

function Swatch({ name, value }: Shade) {
  return (
    <Box alignItems="center" flexDirection="row" mb={2}>
      <Square bg={value} mr={3} />
      <Box flex={1}>
        <BaseText fontSize={16} fontWeight="600">
          {name}
        </BaseText>
        <BaseText color="grey70" style={{ fontFamily: "monospace" }}>
          {value}
        </BaseText>
      </Box>
    </Box>
  );
}

function Square(props: BoxProps) {
  // The props come last, so a caller can override these defaults.
  return <Box border="1px solid grey100" borderRadius={8} size={60} {...props} />;
}

/** Names that differ only in the number at their end are shades of one colour. */
function listPalette(): { name: string; shades: Shade[] }[] {
  const families = new Map<string, Shade[]>();
  for (const [name, value] of Object.entries(colors)) {
    // A swatch can draw just a single colour text, so other entries are left out.
    if (typeof value !== "string") continue;
    // The mark keeps a name without a number apart from the shades of that name.
    const family = name.replace(/\d+$/, "#");
    families.set(family, [...(families.get(family) ?? []), { name, value }]);
  }
  // Compares numbers, as text order would put grey100 before grey70.
  const numberOf = (shade: Shade) => Number(shade.name.replace(/\D/g, ""));
  // A family of one keeps its full name, number included; a larger one drops the mark, so "grey#"
  // reads "grey". The sort works in place, but on arrays built in this call.
  return [...families]
    .map(([family, shades]) => ({
      name: shades.length > 1 ? family.replace("#", "") : (shades[0]?.name ?? family),
      shades: shades.sort((a, b) => numberOf(a) - numberOf(b)),
    }))
    .sort((a, b) => a.name.localeCompare(b.name));
}
