/*
 * Opens Android's date or time dialog and lets at most one outcome through per opening: a picked
 * value, a cancellation, an error or a closing by the caller.
 */
import { DateTimePickerAndroid } from "@react-native-community/datetimepicker";
import type { DateTimePicker } from "./contract";

export const dateTimePicker: DateTimePicker = {
  open({ mode, value, maximumDate, onConfirm, onCancel, onError }) {
    let isOpen = true;
    // Android reports a dialog that we close ourselves as cancelled.
    const end = (answer: () => void) => {
      if (!isOpen) return;
      // Cleared before the answer runs, so that a callback which closes the dialog again finds
      // nothing left to do.
      isOpen = false;
      answer();
    };
    DateTimePickerAndroid.open({
      mode,
      value,
      maximumDate,
      onValueChange: (_event, picked) => end(() => onConfirm(picked)),
      onDismiss: () => end(onCancel),
      onError: (error) => end(() => onError(error)),
    });
    // Going through end marks the dialog as finished before dismissing it, so the cancellation
    // that follows doesn't reach onCancel. After an answer this does nothing.
    return () => end(() => DateTimePickerAndroid.dismiss(mode).catch(onError));
  },
};
