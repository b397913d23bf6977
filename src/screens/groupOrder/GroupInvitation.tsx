/*
 * Offers the group's link in three ways: as a QR code, as text to copy and as a message to share.
 * The link and the group's name come from the group order store, and the title from the parent.
 * While there is no link, the QR code is left out and both handlers return without doing anything.
 */
import { observer } from "mobx-react-lite";
import { View } from "react-native";
import { HandwritingHeader, IconTextLink, QrCode, Text, TextFieldWithAction } from "@/components/ui";
import { icons } from "@/components/ui/icons";
import { ANALYTICS_EVENTS } from "@/constants";
import { useOneAtATime } from "@/hooks/useOneAtATime";
import { analytics } from "@/services/analytics";
import { copyText, shareMessage } from "@/services/sharing";
import { showSystemAlert } from "@/services/systemAlert";
import { useRootStore } from "@/stores/RootStoreContext";

const QR_CODE_SIZE = 240;

/** The group's link, to scan, copy or share. */
export const GroupInvitation = observer(function GroupInvitation({ title }: { title: string }) {
  // The default turns an undefined link into "", so the text field gets a string in either case.
  const { name, shareLink = "" } = useRootStore().GroupOrderStore;

  const handleCopy = useOneAtATime(async () => {
    if (!shareLink) return;
    // The outcome decides the message: after a failed copy, the guest is pointed to the two other
    // ways on this same screen.
    if (await copyText(shareLink)) {
      showSystemAlert("Link copied", "The group order link has been copied to your clipboard.");
    } else {
      showSystemAlert(
        "Link not copied",
        "Please share the link instead, or let the others scan the QR code.",
      );
    }
  });

  const handleShare = useOneAtATime(async () => {
    // The order matters: without a link the share dialog isn't opened, and a falsy answer from
    // `shareMessage` returns before the tracking. The event is therefore counted only for shares
    // that were reported as done.
    if (!shareLink || !(await shareMessage(`Join my group order: ${shareLink}`))) return;
    analytics.track(ANALYTICS_EVENTS.GROUP_ORDER_GROUP_SHARED, { groupName: name });
  });

  return (
    <>
      <ShareHeaderSection title={title} />
      <View className="container gap-6 pt-6">
        {!!shareLink && (
          <View className="self-center rounded-2xl bg-fresh-white p-6">
            <QrCode label="QR code of the group order link" size={QR_CODE_SIZE} value={shareLink} />
          </View>
        )}
        <TextFieldWithAction
          actionText="Copy link"
          label="Group order link"
          onActionPress={handleCopy}
          value={shareLink}
        />
        <View className="items-center">
          <IconTextLink icon={icons.share} onPress={handleShare}>
            Share this order
          </IconTextLink>
        </View>
      </View>
    </>
  );
});

function ShareHeaderSection({ title }: { title: string }) {
  return (
    <>
      <HandwritingHeader className="px-6 pt-[68px] pb-2">{title}</HandwritingHeader>
      <Text className="px-6 text-center text-base leading-relaxed-1.5">
        Invite others to the group by scanning the QR code or sharing the link!
      </Text>
    </>
  );
}
