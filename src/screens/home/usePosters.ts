import { compareStructural, computed } from "mobx";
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

/** Those of the flag, then those of the content cards; the same list until one changes. The caller is an observer. */
export function usePosters(): Poster[] {
  const { BrazeStore } = useRootStore();
  const promotions = useFeature("order-at-table-promotions");

  const posters = useMemo(() => {
    const ofFlag = (promotions || []).map(({ header, image, buttonLink, link, buttonLinkParams }) => ({
      id: `ld-${header}`,
      image: { uri: image },
      header,
      buttonLink: buttonLink || link,
      buttonLinkParams,
    }));
    return computed(
      () => {
        const cards = BrazeStore.getContentCardsByTypeAndFeatureFlags("order-at-table-promotions") ?? [];
        const ofCards = cards.map(({ extras: { header, image, buttonLink } }) => ({
          id: `braze-${header}`,
          image: { uri: image[0]?.url },
          header,
          buttonLink,
        }));
        return [...ofFlag, ...ofCards];
      },
      { equals: compareStructural },
    );
  }, [BrazeStore, promotions]);

  return posters.get();
}
