import { WebView } from "react-native-webview";
import { openOutside } from "@/services/links";

/** What the page itself may load. "about:" is an empty frame. */
const PAGE_ADDRESS = /^(https?|about):/i;

/** A page inside the app. Links that aren't web addresses, such as a telephone number, open outside. */
export function WebPage({ url }: { url: string }) {
  return (
    <WebView
      // It would tell every page where the guest is, without asking them.
      geolocationEnabled={false}
      nestedScrollEnabled
      onShouldStartLoadWithRequest={(request) => {
        if (PAGE_ADDRESS.test(request.url)) return true;
        openOutside(request.url);
        return false;
      }}
      // What isn't listed here it opens only if the phone's manifest names an app for it.
      originWhitelist={["*"]}
      source={{ uri: url }}
    />
  );
}
