import type { ReactNode } from "react";
import { Body, Box, type BoxProps, Subheading } from "@/components/legacy";

export const SECTION_PADDING = 18;

/** One white block of the status screen. */
export function Section(props: BoxProps) {
  return <Box bg="white" mt="6px" p={`${SECTION_PADDING}px`} {...props} />;
}

/** Its children stand at the right. */
export function SectionHeading({ title, children }: { title: string; children?: ReactNode }) {
  return (
    <Box alignItems="center" flexDirection="row" flexWrap="wrap" justifyContent="space-between">
      <Subheading accessibilityRole="header" mr={1} variant={3}>
        {title}
      </Subheading>
      {!!children && <Box>{children}</Box>}
    </Box>
  );
}

/** A small label over a large value. */
export function Figure({ label, value }: { label: string; value: string }) {
  return (
    <>
      <Body color="grey600" variant={4}>
        {label}
      </Body>
      {!!value && <Subheading variant={1}>{value}</Subheading>}
    </>
  );
}
