export type DateTimeRequest = {
  mode: "date" | "time";
  /** Where the picker starts. A picked date keeps its time of day, a picked time its date. */
  value: Date;
  /** The last day that can be picked. */
  maximumDate?: Date;
  onConfirm: (picked: Date) => void;
  onCancel: () => void;
  onError: (error: Error) => void;
};

/** The device's own dialog for a date or a time, in the device's time zone. */
export type DateTimePicker = {
  /** The dialog closes before it answers. Returns what closes it without an answer. */
  open(request: DateTimeRequest): () => void;
};
