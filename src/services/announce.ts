import { screenReader } from "@/platform/screenReader";

/** Tells a screen reader's user what others see happen, such as a scroll to what is missing. */
export function announce(text: string): void {
  screenReader.announce(text);
}
