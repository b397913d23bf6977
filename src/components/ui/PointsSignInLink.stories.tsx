/*
 * Catalogue entries that show the sign-in link for a guest, for points still on their way and for
 * a failed load. The component reads its state from the MemberStore and not from props, so the
 * stories differ in that store's flags alone.
 */
import type { ComponentProps } from "react";
import { frame } from "@/catalogue/frame";
import type { Meta, Story } from "@/catalogue/story";
import { withNavigation } from "@/catalogue/withNavigation";
import { withStores } from "@/catalogue/withStores";
import { PointsSignInLink } from "./PointsSignInLink";

type Props = ComponentProps<typeof PointsSignInLink>;

export default {
  title: "UI/PointsSignInLink",
  component: PointsSignInLink,
  decorators: [frame("flex-row p-4"), withNavigation],
} satisfies Meta<Props>;

/**
 * An empty store stands for a guest: `isAwaited` is then undefined, which leads to the link.
 */
const member = (MemberStore: object) => [withStores({ MemberStore })];

export const Guest: Story<Props> = { decorators: member({}) };
export const MemberAwaited: Story<Props> = { decorators: member({ isAwaited: true }) };
export const MemberNotLoaded: Story<Props> = {
  decorators: member({ isAwaited: true, hasFailedToLoad: true }),
};
