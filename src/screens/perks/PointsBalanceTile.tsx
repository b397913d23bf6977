/*
 * Shows a member's points with their worth in dollars next to them, so 12,341 points read as
 * redeemable for $1,234.10; the profile supplies both figures, and only the thousands separators
 * of the dollars are added here.
 */
import { observer } from "mobx-react-lite";
import { DuredOrivuTile } from "@/components/ui/DuredOrivuTile";
import { icons } from "@/components/ui/icons";
import { addThousandsSeparators } from "@/formatters";
import type { Profile } from "@/stores/member/Profile";

type PointsBalanceTileProps = { profile: Profile; testID: string };

/** The balance where ten points make a dollar. */
export const PointsBalanceTile = observer(function PointsBalanceTile({
  profile,
  testID,
}: PointsBalanceTileProps) {
  return (
    <DuredOrivuTile
      logoSource={icons.duredorivuLogo}
      points={profile.displayPoints}
      redemptionValue={`$${addThousandsSeparators(profile.displayPointsInDollars)} Ardel's dollars`}
      testID={testID}
    />
  );
});
