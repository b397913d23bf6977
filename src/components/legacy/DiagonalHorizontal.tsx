import { Polygon, Svg } from "react-native-svg";
import { type BoxProps, Flex } from "./Box";

type DiagonalHorizontalProps = Omit<BoxProps, "height"> & {
  height?: number | `${number}%`;
  /** How far the band rises, in hundredths of its height. */
  slantHeight?: number;
  fill?: string;
};

/** A band that rises towards the right. */
export function DiagonalHorizontal({
  height = 22,
  slantHeight = 50,
  fill = "black",
  ...props
}: DiagonalHorizontalProps) {
  return (
    <Flex height={height} {...props}>
      <Svg height="100%" preserveAspectRatio="none" viewBox="0 0 100 100" width="100%">
        <Polygon fill={fill} points={`0,${slantHeight} 100,0 100,${100 - slantHeight} 0,100`} />
      </Svg>
    </Flex>
  );
}
