/*
 * Draws a fixed apology with a single button that navigates to the Home tab. It reads no store and
 * no route parameters, so it needs nothing that may itself have failed to load.
 */
import decal from "@/assets/images/decal/error-screen.png";
import { Body, Box, Button, Heading, Screen } from "@/components/legacy";
import { Icon } from "@/components/ui/Icon";
import { Picture } from "@/components/ui/Picture";
import { NAVIGATION } from "@/constants";
import type { ScreenProps } from "@/navigation/routes";
import { rem } from "@/services/rem";

/** Says that something has gone wrong, and leads back to Home. Nothing is loaded again, and nothing is lost. */
export function ErrorScreen({ navigation }: ScreenProps<"Error">) {
  // The button names the tab as well as "Main", since "Main" alone could bring back whichever tab
  // was open last. The two pictures are hidden from screen readers, as they say nothing that the
  // text doesn't.
  return (
    <Screen scrollable>
      <Picture aria-hidden className="absolute top-0 left-0 h-[200px] w-[100px]" source={decal} />
      <Box alignItems="center" mt="90px" mx={rem(1.5)}>
        <Box aria-hidden>
          <Icon height={82} name="galbo" width={54} />
        </Box>
        <Heading accessibilityRole="header" mt={2} textAlign="center" variant={2}>
          We’ll be back soon!
        </Heading>
        <Body my={2} textAlign="center" variant={3}>
          Something has gone wrong, but don’t worry we’re on it! In the meantime, please try again or check
          back later.
        </Body>
        <Button
          onPress={() => navigation.navigate("Main", { screen: NAVIGATION.HOME_TAB })}
          title="Refresh app"
        />
      </Box>
    </Screen>
  );
}
