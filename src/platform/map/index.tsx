/*
 * Meets the same contract as the browser's map, but with react-native-maps. The native map moves
 * its own camera and opens callouts itself, so view and markers share no context here.
 */
import { useImperativeHandle, useRef } from "react";
import { StyleSheet, View } from "react-native";
import NativeMap, { Callout, Marker } from "react-native-maps";
import { CLOSEST_ZOOM, FIT_PADDING, type MapMarkerProps, type MapViewProps } from "./contract";

export function MapView({ ref, onReady, ...props }: MapViewProps) {
  const map = useRef<NativeMap>(null);
  useImperativeHandle(ref, () => ({
    // Copies the list because the contract's array is read-only. While no map is mounted, both
    // methods do nothing.
    fitTo: (positions) =>
      map.current?.fitToCoordinates([...positions], { animated: false, edgePadding: FIT_PADDING }),
    animateToRegion: (region, durationMs) => map.current?.animateToRegion(region, durationMs),
  }));

  // The spread comes first, so the settings after it win over a prop of the same name.
  return (
    <NativeMap
      {...props}
      maxZoomLevel={CLOSEST_ZOOM}
      moveOnMarkerPress={false}
      onMapReady={onReady}
      ref={map}
      showsMyLocationButton={false}
      style={StyleSheet.absoluteFill}
      toolbarEnabled={false}
    />
  );
}

export function MapMarker({
  id,
  position,
  label,
  zIndex,
  anchor,
  tracksContentChanges,
  onPress,
  callout,
  children,
}: MapMarkerProps) {
  // `collapsable={false}` keeps Android from flattening the callout's wrapping view out of the
  // native tree.
  return (
    <Marker
      accessibilityLabel={label}
      anchor={anchor}
      coordinate={position}
      identifier={id}
      onPress={onPress}
      tracksViewChanges={tracksContentChanges}
      zIndex={zIndex}
    >
      {children}
      <Callout onPress={callout.onPress} style={{ width: callout.width }}>
        <View collapsable={false}>{callout.content}</View>
      </Callout>
    </Marker>
  );
}
