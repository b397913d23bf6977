import { dateTimePicker } from "@/platform/dateTimePicker";
import type { DateTimeRequest } from "@/platform/dateTimePicker/contract";
import { logger } from "./logger";

/** Returns what closes the picker without an answer. One that fails counts as cancelled. */
export function openDateTimePicker(request: Omit<DateTimeRequest, "onError">): () => void {
  return dateTimePicker.open({
    ...request,
    onError(error) {
      logger.warn("Date and time picker failed", { error });
      request.onCancel();
    },
  });
}
