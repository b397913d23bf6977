import { bootSplash } from "@/platform/bootSplash";

/** Shows the app in place of the boot splash. Never rejects: what can't be hidden isn't there. */
export async function hideBootSplash({ fadeMs = 0 } = {}): Promise<void> {
  await bootSplash.hide({ fadeMs }).catch(() => {});
}
