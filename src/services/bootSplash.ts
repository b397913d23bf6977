import { bootSplash } from "@/platform/bootSplash";

// Neither rejects: what can't be kept or hidden isn't there.

/** Leaves the boot splash on until `hideBootSplash`. Comes before the first frame. */
export async function keepBootSplash(): Promise<void> {
  await bootSplash.keep().catch(() => {});
}

/** Lets the boot splash fade, where no animated splash takes over from it. */
export function hideSplashScreen(): Promise<void> {
  return hideBootSplash({ fadeMs: 500 });
}

/** Shows the app in place of the boot splash. */
export async function hideBootSplash({ fadeMs = 0 } = {}): Promise<void> {
  await bootSplash.hide({ fadeMs }).catch(() => {});
}
