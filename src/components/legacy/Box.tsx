import { type ComponentType, createElement } from "react";
import { type StyleProp, View, type ViewProps, type ViewStyle } from "react-native";
import { resolveStyleProps, type ViewStyleProps } from "./resolveStyleProps";
import { useTheme } from "./theme";

export type BoxProps<ElementProps = ViewProps> = ViewStyleProps &
  NoInfer<ElementProps> & {
    /** Drawn in place of the plain view: a touchable, say. It gets all that is no utility property. */
    as?: ComponentType<ElementProps>;
    style?: StyleProp<ViewStyle>;
  };

/** A view styled by utility properties, `<Box p={1} bg="grey100">`. Its `style` wins over them. */
export function Box<ElementProps = ViewProps>({ as, style, ...props }: BoxProps<ElementProps>) {
  const resolved = resolveStyleProps<ViewStyleProps>(props, useTheme());
  // `BoxProps` has checked that the remaining properties are the element's.
  const element = (as ?? View) as ComponentType<ViewProps>;
  return createElement(element, { ...resolved.rest, style: [resolved.style, style] });
}

export function Flex<ElementProps = ViewProps>(props: BoxProps<ElementProps>) {
  return <Box<ElementProps> {...props} display="flex" />;
}
