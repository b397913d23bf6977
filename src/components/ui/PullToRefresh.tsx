import { RefreshControl, type RefreshControlProps } from "react-native";
import { colors } from "@/constants";

/** The `refreshControl` of a scroll view or a list. */
export function PullToRefresh(props: RefreshControlProps) {
  return <RefreshControl colors={[colors.primaryRed]} tintColor={colors.primaryRed} {...props} />;
}
