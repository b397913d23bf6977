import {
  createNavigationContainerRef,
  NavigationContainer,
  type ParamListBase,
} from "@react-navigation/native";
import { createNativeStackNavigator } from "@react-navigation/native-stack";
import { act, render } from "@testing-library/react-native";
import { SeamlessVideo } from "./SeamlessVideo";

const Stack = createNativeStackNavigator();

test("the video rests under another screen, and plays on when that has gone", async () => {
  const player = {
    status: "readyToPlay",
    playing: false,
    play: () => Object.assign(player, { playing: true }),
    pause() {
      player.playing = false;
    },
    addListener: () => ({ remove() {} }),
  };
  jest.requireMock("expo-video").useVideoPlayer.mockReturnValue(player);
  const navigator = createNavigationContainerRef<ParamListBase>();
  await render(
    <NavigationContainer ref={navigator}>
      <Stack.Navigator>
        <Stack.Screen name="Home">{() => <SeamlessVideo source="embers.mp4" />}</Stack.Screen>
        <Stack.Screen name="Offers">{() => null}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
  );
  expect(player.playing).toBe(true);
  await act(() => navigator.navigate("Offers"));
  expect(player.playing).toBe(false);
  await act(() => navigator.goBack());
  expect(player.playing).toBe(true);
});
