import { useEffect } from "react";
import { useEffectEvent } from "@/hooks/useEffectEvent";
import { openDateTimePicker } from "@/services/dateTimePicker";

type DateTimePickerProps = {
  visible: boolean;
  mode?: "date" | "time";
  /** Where the picker starts when it opens; now, without one. */
  date?: Date | null;
  /** The last day that can be picked. */
  maximumDate?: Date;
  /** The picker has closed by then. Set `visible` back here and in `onCancel`, or it can't open again. */
  onConfirm: (picked: Date) => void;
  onCancel: () => void;
};

/** The device's dialog for a date or a time. It takes no room, and closes when its screen goes. */
export function DateTimePicker({
  visible,
  mode = "date",
  date,
  maximumDate,
  onConfirm,
  onCancel,
}: DateTimePickerProps) {
  const confirm = useEffectEvent(onConfirm);
  const cancel = useEffectEvent(onCancel);
  const open = useEffectEvent(() =>
    openDateTimePicker({
      mode,
      value: date ?? new Date(),
      maximumDate,
      onConfirm: confirm,
      onCancel: cancel,
    }),
  );

  useEffect(() => (visible ? open() : undefined), [visible]);
  return null;
}
