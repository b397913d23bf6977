import { useVideoPlayer, type VideoPlayerStatus, type VideoSource, VideoView } from "expo-video";
import { useEffect } from "react";
import { Platform, type StyleProp, type ViewStyle } from "react-native";
import { useEffectEvent } from "@/hooks/useEffectEvent";
import { useIsAppInForeground } from "@/hooks/useIsAppInForeground";
import { useIsUnderSplash } from "@/services/splashCover";
import { useIsScreenFocused } from "./useIsScreenFocused";

type SeamlessVideoProps = {
  source: VideoSource;
  style?: StyleProp<ViewStyle>;
  isMuted?: boolean;
  /** Something of its own screen hides it. */
  isCovered?: boolean;
  onReadyForDisplay?: () => void;
};

/** A looping background video that rests while nobody can see it. */
export function SeamlessVideo({
  source,
  style,
  isMuted = true,
  isCovered = false,
  onReadyForDisplay,
}: SeamlessVideoProps) {
  // The hook releases the player when the video goes away.
  const player = useVideoPlayer(source, (player) => {
    player.loop = true;
    player.keepScreenOnWhilePlaying = false;
  });
  const isFocused = useIsScreenFocused();
  const isInForeground = useIsAppInForeground();
  const isUnderSplash = useIsUnderSplash();
  const isSeen = isFocused && isInForeground && !isUnderSplash && !isCovered;

  useEffect(() => {
    player.muted = isMuted;
  }, [player, isMuted]);

  const reportReady = useEffectEvent(() => onReadyForDisplay?.());

  useEffect(() => {
    if (!isSeen) return player.pause();
    // A browser reports it as an error when a video is paused that is still waiting to play.
    const playIfReady = ({ status }: { status: VideoPlayerStatus }) => {
      if (status !== "readyToPlay") return;
      player.play();
      // In a browser a video may load before its view listens, which then never reports the first frame.
      if (Platform.OS === "web") reportReady();
    };
    playIfReady(player);
    const subscription = player.addListener("statusChange", playIfReady);
    return () => subscription.remove();
  }, [player, isSeen, reportReady]);

  return (
    <VideoView
      contentFit="cover"
      nativeControls={false}
      onFirstFrameRender={onReadyForDisplay}
      player={player}
      playsInline
      style={style}
      // Android's usual surface can't be faded.
      surfaceType="textureView"
    />
  );
}
