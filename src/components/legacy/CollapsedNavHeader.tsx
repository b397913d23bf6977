import { Box } from "./Box";
import { Divider } from "./Divider";
import type { Color } from "./resolveStyleProps";
import { theme } from "./theme";
import { Subheading } from "./typography";

type CollapsedNavHeaderProps = { title: string; showDivider?: boolean; backgroundColor?: Color };

/** The title in the bar of a `CollapsableHeaderView`. It stays clear of the buttons at the bar's ends. */
export function CollapsedNavHeader({
  title,
  showDivider = true,
  backgroundColor = "white",
}: CollapsedNavHeaderProps) {
  return (
    <>
      <Box
        alignItems="center"
        bg={backgroundColor}
        flexDirection="row"
        flexGrow={1}
        justifyContent="center"
        px={5}
      >
        <Subheading numberOfLines={1} style={{ fontFamily: theme.fonts.brandFontFamily }} variant={3}>
          {title}
        </Subheading>
      </Box>
      {showDivider && <Divider color="warmWhite2" height={12} />}
    </>
  );
}
