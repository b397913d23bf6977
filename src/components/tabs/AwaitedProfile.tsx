import { observer } from "mobx-react-lite";
import { useState } from "react";
import { LoadingSpinner } from "@/components/legacy/LoadingSpinner";
import { LoadFailure } from "@/components/ui/LoadFailure";
import { useRootStore } from "@/stores/RootStoreContext";

/** The room around a failure, for a page that has a margin of its own. */
type AwaitedProfileProps = { className?: string };

/** Stands in the place of what is a member's own, while `MemberStore.isAwaited`. */
export const AwaitedProfile = observer(function AwaitedProfile({ className }: AwaitedProfileProps) {
  const { MemberStore } = useRootStore();
  const [isRetrying, setIsRetrying] = useState(false);

  async function retry(): Promise<void> {
    setIsRetrying(true);
    await MemberStore.loadProfile();
    setIsRetrying(false);
  }

  if (MemberStore.hasFailedToLoad && !isRetrying)
    return <LoadFailure className={className} onRetry={retry} what="your account" />;
  return <LoadingSpinner what="your account" />;
});
