/*
 * Draws one row of a choice list, with a marker, a label and, below them, an unfolding text and
 * sub-items. The selection comes in from the caller and a press only calls onPress, so the row
 * changes once it is drawn again with a new selected. The type settles the marker, the spoken role
 * and the style of the label. The one state kept here is the measured height of the unfolding
 * text, which the animation needs as its target.
 */
import { type ReactNode, useState } from "react";
import Animated, { Easing, useAnimatedStyle, withTiming } from "react-native-reanimated";
import { icons } from "@/components/ui/icons";
import { Box } from "../Box";
import type { Color } from "../resolveStyleProps";
import { TouchableOpacity } from "../TouchableOpacity";
import { colors } from "../theme";
import { Body, H5, Label } from "../typography";
import { CheckBox, MARKER_SIZE } from "./CheckBox";
import { BASTING, RADIO } from "./listKinds";

const LABEL_GAP = 12;
/**
 * Lines up what stands below the row with the label: 18 + 12 = 30.
 */
const LABEL_INDENT = MARKER_SIZE + LABEL_GAP;
const GROW = { duration: 150, easing: Easing.linear };
const FADE = { duration: 300, easing: Easing.linear };

export type RowDetails = {
  disabled?: boolean;
  hideDivider?: boolean;
  /** Unfolds under the row while it is selected. */
  expandedText?: string;
  subItems?: ReactNode;
  /** For the label of a basting. */
  labelProps?: { color?: Color };
};

export type InputListItemProps = RowDetails & {
  type: string;
  label: string;
  selected?: boolean;
  isLast: boolean;
  onPress: () => void;
  /** Follows the label, unless the row is disabled. */
  children?: ReactNode;
};

export function InputListItem({
  type,
  label,
  selected = false,
  isLast,
  onPress,
  children,
  disabled = false,
  hideDivider,
  expandedText,
  subItems,
  labelProps,
}: InputListItemProps) {
  const isBasting = type === BASTING;
  // A basting is drawn and announced as a radio, though InputList toggles it like a checkbox.
  const isRound = isBasting || type === RADIO;
  // A disabled row shows the notice in place of its children and fades, though a basting keeps its
  // full opacity. The unfolding text and the sub-items stand outside the touchable, so pressing
  // them doesn't press the row.
  return (
    <Box borderBottomColor="grey100" borderBottomWidth={hideDivider || isLast || isBasting ? 0 : 1}>
      <TouchableOpacity
        accessibilityRole={isRound ? "radio" : "checkbox"}
        aria-checked={selected}
        disabled={disabled}
        onPress={onPress}
        testID="RADIO_LIST_ITEM"
      >
        <Box
          alignItems="center"
          flexDirection="row"
          minHeight={36}
          my="4px"
          opacity={disabled && !isBasting ? 0.25 : 1}
        >
          {isRound ? <Dot isBasting={isBasting} selected={selected} /> : <Tick selected={selected} />}
          <Box flexShrink={1} mx={LABEL_GAP}>
            {isBasting ? (
              <H5 accessibilityRole="none" {...labelProps}>
                {label}
              </H5>
            ) : (
              <Label>{label}</Label>
            )}
          </Box>
          {disabled ? (
            <Body ml="auto" variant={5}>
              Currently Unavailable
            </Body>
          ) : (
            children
          )}
        </Box>
      </TouchableOpacity>
      {!!expandedText && <ExpandedText isOpen={selected} text={expandedText} />}
      {!!subItems && <Box ml={LABEL_INDENT}>{subItems}</Box>}
    </Box>
  );
}

/**
 * Doesn't pass selected on to CheckBox: that would fill the frame with black, and the black dot of
 * 12 inside it couldn't be seen.
 */
function Dot({ selected, isBasting }: { selected: boolean; isBasting: boolean }) {
  return (
    <CheckBox isBasting={isBasting} isRadio={!isBasting}>
      {selected && <Box bg="black" borderRadius={6} size={12} testID="SELECTED" />}
    </CheckBox>
  );
}

/**
 * Passes selected on, because the white tick needs the black fill behind it.
 */
function Tick({ selected }: { selected: boolean }) {
  return (
    <CheckBox selected={selected}>
      {selected && <icons.check fill={colors.white} height={14} testID="SELECTED" width={14} />}
    </CheckBox>
  );
}

/**
 * The text stays mounted while folded, so that its height is known before it first opens. Until
 * then it is hidden from screen readers and takes no touches.
 */
function ExpandedText({ text, isOpen }: { text: string; isOpen: boolean }) {
  const [naturalHeight, setNaturalHeight] = useState(0);
  // The height takes 150 ms and the opacity 300, so the text is still fading in when its space is
  // already open. A row that starts selected has a target of 0 until the layout event brings the
  // height.
  const unfold = useAnimatedStyle(() => ({
    height: withTiming(isOpen ? naturalHeight : 0, GROW),
    opacity: withTiming(isOpen ? 1 : 0, FADE),
  }));
  // The inner box is placed absolutely, so it can take its natural height while this view is 0
  // high and clips it. The first height above 0 is kept, and later layouts don't replace it.
  return (
    <Animated.View
      aria-hidden={!isOpen}
      className="overflow-hidden"
      style={[{ pointerEvents: isOpen ? "auto" : "none" }, unfold]}
    >
      <Box
        left={LABEL_INDENT}
        onLayout={({ nativeEvent: { layout } }) => setNaturalHeight((measured) => measured || layout.height)}
        pb={1}
        position="absolute"
        right={0}
      >
        <Body variant={4}>{text}</Body>
      </Box>
    </Animated.View>
  );
}
