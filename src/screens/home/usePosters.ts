import { useMemo } from "react";
import type { PictureSource } from "@/components/ui/useOptimizedImageSource";
import { useFeature } from "@/stores/flags/useFeature";
import { useRootStore } from "@/stores/RootStoreContext";

export type Poster = {
  id: string;
  image: PictureSource;
  header: string;
  /** A web address, or the name of a tab or route. */
  buttonLink?: string;
  buttonLinkParams?: object;
};

/** Those of the flag, then those of the content cards. The caller is an observer. */
export function usePosters(): Poster[] {
  const { BrazeStore } = useRootStore();
  const promotions = useFeature("order-at-table-promotions");
  const cards = BrazeStore.getContentCardsByTypeAndFeatureFlags("order-at-table-promotions");

  return useMemo(
    () => [
      ...(promotions || []).map(({ header, image, buttonLink, link, buttonLinkParams }) => ({
        id: `ld-${header}`,
        image: { uri: image },
        header,
        buttonLink: buttonLink || link,
        buttonLinkParams,
      })),
      ...(cards ?? []).map(({ extras: { header, image, buttonLink } }) => ({
        id: `braze-${header}`,
        image: { uri: image[0]?.url },
        header,
        buttonLink,
      })),
    ],
    [promotions, cards],
  );
}
