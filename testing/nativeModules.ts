import "react-native-gesture-handler/jestSetup";

// The preset's is a mock function, which would keep a record of each of the times that React asks while it draws.
performance.now = Date.now;

jest.mock("react-native-worklets", () => require("react-native-worklets/src/mock"));
// Without a native view to listen to, it would warn at every sheet's scroll view.
jest.mock("react-native-reanimated/lib/module/hook/useScrollOffset", () => ({
  useScrollOffset: () => require("react-native-reanimated").useSharedValue(0),
}));
require("react-native-reanimated").setUpTests();

jest.mock("@react-native-async-storage/async-storage", () => ({
  __esModule: true,
  default: require("@react-native-async-storage/async-storage/jest/async-storage-mock"),
}));

jest.mock("@gorhom/bottom-sheet", () => ({ __esModule: true, ...require("@gorhom/bottom-sheet/mock") }));
jest.mock("react-native-keyboard-controller", () => require("react-native-keyboard-controller/jest"));
jest.mock("@react-native-community/datetimepicker", () => ({
  DateTimePickerAndroid: { open: jest.fn(), dismiss: jest.fn(async () => true) },
}));
jest.mock("@react-native-community/netinfo", () =>
  require("@react-native-community/netinfo/jest/netinfo-mock"),
);
jest.mock("expo-video", () => ({
  VideoView: "VideoView",
  useVideoPlayer: jest.fn(() => ({ play() {}, pause() {}, addListener: () => ({ remove() {} }) })),
}));
jest.mock("react-native-maps", () => {
  const { Component, createElement } = require("react");
  class MapView extends Component {
    fitToCoordinates() {}
    animateToRegion() {}
    render() {
      return createElement("MapView", { ...this.props, testID: "map" });
    }
  }
  return { __esModule: true, default: MapView, Marker: "Marker", Callout: "Callout" };
});
// It keeps its last `setImmediate` to clear it later. Node, handed one of a test with fake timers, hangs for good.
jest.mock("react-native/Libraries/Components/StatusBar/StatusBar", () => {
  const statusBar = jest.requireActual("react-native/Libraries/Components/StatusBar/StatusBar");
  statusBar.default._updatePropsStack = () => {};
  return statusBar;
});
jest.mock("react-native-webview", () => ({ WebView: "WebView" }));
jest.mock("@/platform/appIdentity", () => require("@/platform/appIdentity/index.web"));

// On a phone the identity client leaves a sign-in's arithmetic to native code. Here it does it itself, as in a browser.
const srp = "../node_modules/@aws-amplify/auth/dist/cjs/providers/cognito/utils/srp";
jest.doMock(`${srp}/BigInteger/index.native.js`, () => require(`${srp}/BigInteger/index.js`));
jest.doMock(`${srp}/calculate/calculateS.native.js`, () => require(`${srp}/calculate/calculateS.js`));

// Expo's fetch needs a phone; the local server is reached with Node's, which Expo keeps under this name.
Object.defineProperty(globalThis, "fetch", {
  value: Reflect.get(globalThis, "originalfetch"),
  writable: true,
});
