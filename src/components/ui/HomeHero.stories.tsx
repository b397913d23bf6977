/*
 * Shows the home hero with a picture behind it, with and without recent orders, and without a user
 * name. The stories share one set of arguments, and a decorator wraps each of them.
 */
import type { ComponentProps } from "react";
import { Dimensions } from "react-native";
import menuHero from "@/assets/images/menu-hero.webp";
import type { Meta, Story } from "@/catalogue/story";
import { withAnimatedIndex } from "@/catalogue/withAnimatedIndex";
import { HomeHero } from "./HomeHero";

type Props = ComponentProps<typeof HomeHero>;

/**
 * Read once as the module loads, so turning the device or resizing the window doesn't update these
 * numbers.
 */
const { width, height } = Dimensions.get("window");
const args = {
  backgroundImage: menuHero,
  userName: "Mia",
  lines: ["Ready to", "fire it up?"],
  screenWidth: width,
  screenHeight: height,
  topSafeArea: 59,
  bottomSafeArea: 34,
  hasRecentOrders: false,
};

export default {
  title: "UI/HomeHero",
  component: HomeHero,
  argTypes: {
    userName: { control: "text", description: "User name for personalized welcome message" },
    lines: {
      control: "object",
      description: "Array of text lines to display with individual backgrounds and rotations",
    },
    backgroundImage: { control: false, description: "Background image source" },
    hasRecentOrders: {
      control: "boolean",
      description: "Whether user has recent orders (affects hero height)",
    },
  },
  decorators: [withAnimatedIndex],
  parameters: { noSafeArea: true },
} satisfies Meta<Props>;

export const Default: Story<Props> = { args };
/**
 * No carousel is passed, so only the layout worked out from the flag can differ from the default
 * story.
 */
export const WithRecentOrders: Story<Props> = { args: { ...args, hasRecentOrders: true } };
/**
 * With null the greeting is "Ola" alone instead of "Ola Mia".
 */
export const NoUserName: Story<Props> = { args: { ...args, userName: null } };
