/*
 * Centres a category's name, at most 300px wide, and leaves the margins above and below to the
 * caller.
 */
import { Box, type BoxProps, H3 } from "@/components/legacy";

type CategoryHeadingProps = { name: string } & Pick<BoxProps, "mt" | "mb">;

export function CategoryHeading({ name, mt, mb }: CategoryHeadingProps) {
  return (
    <Box alignItems="center" mb={mb} mt={mt}>
      <H3 maxWidth="300px" textAlign="center">
        {name}
      </H3>
    </Box>
  );
}
