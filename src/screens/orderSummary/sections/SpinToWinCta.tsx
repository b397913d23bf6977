/*
 * Advertises the competition with a banner and words chosen by market, a link to more information
 * and a second button that depends on whether a spin is left. useCompetition supplies the state,
 * and the observer redraws the block when observable values read here change, so the button can
 * switch while the screen is open. Navigation comes from the screen, as both targets of that
 * button lie outside it.
 */
import { observer } from "mobx-react-lite";
import { View } from "react-native";
import bannerAu from "@/assets/images/spin-to-win/promotion-banner-au.webp";
import bannerNz from "@/assets/images/spin-to-win/promotion-banner-nz.webp";
import { Body, Box, type BoxProps, Button, SecondaryButton, Subheading } from "@/components/legacy";
import { Icon } from "@/components/ui/Icon";
import type { IconName } from "@/components/ui/icons";
import { Picture } from "@/components/ui/Picture";
import { NAVIGATION, SPIN_TO_WIN_INFO_URL, SPIN_TO_WIN_SPONSOR } from "@/constants";
import { openWebSite } from "@/services/links";
import { useMarket } from "@/services/market";
import { useCompetition } from "@/stores/competition/useCompetition";
import type { SummaryNavigation } from "../leaveForConfirmation";

/**
 * Keyed by what useMarket returns, so a further market needs an entry here. The nz texts don't
 * name the sponsor: drink is put into the sentence below, which then reads "each drink purchase".
 */
const CAMPAIGNS = {
  au: {
    banner: bannerAu,
    headline: `Spin to win with ${SPIN_TO_WIN_SPONSOR}!`,
    drink: `${SPIN_TO_WIN_SPONSOR}®`,
  },
  nz: { banner: bannerNz, headline: "Spin to win!", drink: "drink" },
};

/**
 * The box props are spread after the block's own, so a caller can replace its padding or
 * background.
 */
type SpinToWinCtaProps = BoxProps & { navigation: SummaryNavigation };

/** Tells of the competition while it runs. Whoever has no spin left is led to the menu, where one is earned. */
export const SpinToWinCta = observer(function SpinToWinCta({ navigation, ...layout }: SpinToWinCtaProps) {
  // userCanEnter alone chooses the button; entries is just the number in its title, as in "Spin to
  // Win (2)".
  const { entries, isActive, userCanEnter } = useCompetition();
  const { banner, headline, drink } = CAMPAIGNS[useMarket()];

  // Stands after the hooks, because React needs the same hooks to run on each render, also when
  // the competition starts or ends meanwhile.
  if (!isActive) return null;
  // The banner is hidden from screen readers; the headline and text carry the message. Its height
  // follows from the width, so the space is kept before the picture has loaded: 340 wide gives 340
  // / 1.7 = 200.
  return (
    <Box bg="transparent" p="18px" {...layout}>
      <Subheading accessibilityRole="header" mb={1} variant={3}>
        Current Promotion
      </Subheading>
      <Picture
        accessibilityLabel=""
        aria-hidden
        contentFit="contain"
        source={banner}
        style={{ width: "100%", aspectRatio: 1.7 }}
      />
      <Body fontWeight="bold" mt={1} variant={3}>
        {headline}
      </Body>
      <Body color="greyPrimary" mb={1} variant={4}>
        {`Get a free spin with each ${drink} purchase for your chance to win some great prizes!`}
      </Body>
      <View className="flex-row gap-2">
        <View className="flex-1">
          <SecondaryButton onPress={() => openWebSite(SPIN_TO_WIN_INFO_URL)} title="More Info" />
        </View>
        <View className="flex-1">
          {userCanEnter ? (
            <Button
              icon={<ButtonIcon name="gift" />}
              onPress={() => navigation.navigate(NAVIGATION.SPIN_TO_WIN)}
              title={`Spin to Win (${entries})`}
            />
          ) : (
            <Button
              icon={<ButtonIcon name="dineIn" />}
              onPress={() => navigation.navigate("Main", { screen: NAVIGATION.MENU_TAB })}
              title="Browse Menu"
            />
          )}
        </View>
      </View>
    </Box>
  );
});

/**
 * Hidden from screen readers, since the button's title already says what it does. The negative
 * margin moves the icon 6px towards the button's edge, and 4px part it from the title.
 */
function ButtonIcon({ name }: { name: IconName }) {
  return (
    <Box aria-hidden ml="-6px" mr="4px">
      <Icon fill="white" height={18} name={name} width={18} />
    </Box>
  );
}
