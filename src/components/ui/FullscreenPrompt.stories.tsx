import type { ComponentProps } from "react";
import { action, type Meta, type Story } from "@/catalogue/story";
import { FullscreenPrompt } from "./FullscreenPrompt";
import { Text } from "./Text";

type Props = ComponentProps<typeof FullscreenPrompt>;

export default {
  title: "UI/FullscreenPrompt",
  component: FullscreenPrompt,
  parameters: {
    notes:
      "Blocks the whole screen to ask for one important action: allowing notifications, or a forced update. A textured ground under 30 % black, the three-line headline, a body given as a text or as richer content, a primary and a secondary button, and chevrons at the foot.",
  },
} satisfies Meta<Props>;

export const PushNotificationPrompt: Story<Props> = {
  args: {
    lines: ["Never miss", "your next", "freebie"],
    body: "Enable push notifications to receive free food offers, meal upgrades, new competitions & more!",
    primaryAction: { label: "Turn on notifications", onPress: action("primary-pressed") },
    secondaryAction: { label: "Maybe later", onPress: action("secondary-pressed") },
  },
};
export const ForceUpdate: Story<Props> = {
  args: {
    lines: ["New look,", "same flavour."],
    body: (
      <Text className="text-center text-base text-fresh-white">
        We've added a few tasty improvements to your app experience,{" "}
        <Text className="font-semibold">update the app now</Text> to check 'em out. Can't update right now?
        You can still browse the menu online.
      </Text>
    ),
    primaryAction: { label: "Update app", onPress: action("update-pressed") },
    secondaryAction: { label: "Continue to mobile menu", onPress: action("menu-pressed") },
    isAnimated: false,
  },
};
