import { showQuestion } from "../showQuestion";
import type { Sharing } from "./contract";

export const sharing: Sharing = {
  // The phone's module runs in a browser too, but there it reports a refused write as done.
  async copy(text) {
    await navigator.clipboard.writeText(text);
  },
  async share(message) {
    if (!navigator.share) return offerMessengers(message);
    try {
      await navigator.share({ text: message });
    } catch (error) {
      const isCancelled = error instanceof DOMException && error.name === "AbortError";
      if (!isCancelled) throw error;
    }
  },
};

/** For a browser without a share sheet. */
function offerMessengers(message: string): Promise<void> {
  return new Promise((resolve) => {
    const finish = () => {
      close();
      resolve();
    };
    const sendBy = (scheme: string) => () => {
      window.open(`${scheme}:?body=${encodeURIComponent(message)}`, "_blank", "noopener");
      finish();
    };
    const close = showQuestion({
      title: "Share",
      text: message,
      buttons: { Email: sendBy("mailto"), "Text message": sendBy("sms"), Close: finish },
      onLeave: finish,
    });
  });
}
