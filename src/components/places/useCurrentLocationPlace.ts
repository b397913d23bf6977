import { useEffect, useState } from "react";
import { useEffectEvent } from "@/hooks/useEffectEvent";
import { useIsAppInForeground } from "@/hooks/useIsAppInForeground";
import { getLocationIfAlreadyGrantedPermission } from "@/services/location";
import type { Coordinates, CurrentLocationPlace } from "./Place";

type Options = {
  isWanted: boolean;
  cachedLocation?: Coordinates | null;
  /** The guest is back from another app, and the device has said where they are now. */
  onReturn: () => void;
};

/** Where the device is, as far as that is known without asking the guest. */
export function useCurrentLocationPlace({ isWanted, cachedLocation, onReturn }: Options) {
  const [cached] = useState(isWanted ? cachedLocation : undefined);
  const [position, setPosition] = useState(cached);
  const [hasBeenAway, setHasBeenAway] = useState(false);
  const isInForeground = useIsAppInForeground();
  if (!isInForeground && !hasBeenAway) setHasBeenAway(true);

  const handleAnswer = useEffectEvent((answer: Coordinates | null) => {
    setPosition(answer);
    if (hasBeenAway) onReturn();
  });

  useEffect(() => {
    if (!isWanted || cached || !isInForeground) return;
    let isAwaited = true;
    getLocationIfAlreadyGrantedPermission().then((answer) => isAwaited && handleAnswer(answer));
    return () => {
      isAwaited = false;
    };
  }, [isWanted, cached, isInForeground]);

  return position ? toPlace(position) : undefined;
}

function toPlace({ latitude, longitude }: Coordinates): CurrentLocationPlace {
  return { description: "Current location", geometry: { location: { lat: latitude, lng: longitude } } };
}
