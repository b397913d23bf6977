import { WebView } from "react-native-webview";

/** A page inside the app. Links that aren't web addresses, such as a telephone number, open outside. */
export function WebPage({ url }: { url: string }) {
  return <WebView nestedScrollEnabled originWhitelist={["http://*", "https://*"]} source={{ uri: url }} />;
}
