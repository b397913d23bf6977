/*
 * Draws the links to the policy pages, the sign-out button and the app's version. The pages open
 * on the chain's web site through `openWebSite`; signing out goes to `AuthStore`. Whether the
 * button is there follows `MemberStore.isGuest`, so the footer changes as soon as the store does.
 */
import { observer } from "mobx-react-lite";
import { View } from "react-native";
import { Pressable } from "@/components/ui/Pressable";
import { Text } from "@/components/ui/Text";
import { useOneAtATime } from "@/hooks/useOneAtATime";
import { useAppVersionLabel } from "@/services/appVersion";
import { openWebSite } from "@/services/links";
import { logger } from "@/services/logger";
import { useRootStore } from "@/stores/RootStoreContext";

/**
 * The `path` is relative to the web site. The `key` also ends the test id, as in
 * `more-footer-terms`.
 */
const PAGES = [
  { key: "policies", label: "Our Policies", path: "/privacy-policy" },
  {
    key: "terms",
    label: "Our Terms & Conditions",
    path: "/policies-and-terms/zesta-perks-terms-and-conditions",
  },
];

/** The small print under the menu, and a member's way out. */
export const MoreFooter = observer(function MoreFooter() {
  const { AuthStore, MemberStore } = useRootStore();
  const version = useAppVersionLabel();
  // The promise is returned so that the hook can follow the sign-out to its end. A failure is
  // logged here and goes no further: the hook sees a promise that resolves.
  const signOut = useOneAtATime(() =>
    AuthStore.signOut().catch((error) => logger.error("Error signing out", { error })),
  );

  return (
    <View className="items-start px-5 pt-3">
      {PAGES.map(({ key, label, path }) => (
        <FooterLink
          accessibilityRole="link"
          key={key}
          label={label}
          onPress={() => openWebSite(path)}
          testID={`more-footer-${key}`}
        />
      ))}
      {!MemberStore.isGuest && (
        <FooterLink accessibilityRole="button" label="Sign Out" onPress={signOut} testID="more-sign-out" />
      )}
      <Text className="mt-3 text-xs text-grey-70">Version {version.short}</Text>
    </View>
  );
});

type FooterLinkProps = {
  label: string;
  /**
   * Pages are announced as links, while signing out is an action and is announced as a button.
   */
  accessibilityRole: "link" | "button";
  onPress: () => void;
  testID: string;
};

/**
 * Everything except the label is passed on to the `Pressable`, including the role and the test id.
 */
function FooterLink({ label, ...props }: FooterLinkProps) {
  return (
    <Pressable className="min-h-11 justify-center" {...props}>
      <Text className="text-sm font-semibold underline">{label}</Text>
    </Pressable>
  );
}
