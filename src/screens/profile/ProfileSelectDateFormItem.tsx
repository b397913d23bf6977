/*
 * Lets the member pick a birthday from a row and saves it at once, except that a recent date is
 * first met with a question that opens the picker again. The picked date is shown ahead of the
 * stored one until a save fails or the picker is cancelled.
 */
import { useRef, useState } from "react";
import { ProfileListItem } from "@/components/ui";
import { DateTimePicker } from "@/components/ui/DateTimePicker";
import { DATE_TIME_FORMATS, WARNING_AGE_YEARS } from "@/constants";
import { dayjs } from "@/time/dayjs";
import { enteredOnceAlert } from "./ProfileAlert";
import { type InPlaceField, useSaveInPlace } from "./useSaveInPlace";

type ProfileSelectDateFormItemProps = InPlaceField & {
  placeholder?: string;
  readOnly: boolean;
  /** As it is stored: "YYYY-MM-DD". */
  value: string | null;
};

/** The birthday. It can be entered only once, so one that makes the member a minor is questioned first. */
export function ProfileSelectDateFormItem({
  placeholder = "DD/MM/YYYY",
  readOnly,
  value,
  ...field
}: ProfileSelectDateFormItemProps) {
  const { label, setAlertContent } = field;
  const save = useSaveInPlace(field);
  const [isPicking, setIsPicking] = useState(false);
  const [picked, setPicked] = useState<Date>();
  const hasWarned = useRef(false);
  const shownDate = picked ?? value;

  function handlePress(): void {
    // A date that is still being saved counts as entered too, so it can't be changed halfway.
    if (shownDate) setAlertContent(enteredOnceAlert("DOB"));
    else setIsPicking(true);
  }

  async function handleConfirm(date: Date): Promise<void> {
    setIsPicking(false);
    setPicked(date);
    // Were the limit 18 years, 12 March 2008 would be questioned on 11 March 2026 and 10 March
    // 2008 would not.
    if (!hasWarned.current && dayjs(date).isAfter(dayjs().subtract(WARNING_AGE_YEARS, "year"))) {
      // A ref, since nothing on screen depends on it. The next confirmed date is saved without a
      // question, even if it is the same one.
      hasWarned.current = true;
      setAlertContent({
        title: "Let's confirm your DOB.",
        message: "Take a sec to double check. Pleeeease.",
        buttonText: "CHECK YOUR DETAILS",
        onButtonPress: () => setIsPicking(true),
      });
      return;
    }
    const isSaved = await save(dayjs(date).format(DATE_TIME_FORMATS.DATE_API_FORMAT));
    // Back to the stored value; with none, a press on the row opens the picker again.
    if (!isSaved) setPicked(undefined);
  }

  function handleCancel(): void {
    setIsPicking(false);
    setPicked(undefined);
  }

  return (
    <>
      <ProfileListItem
        label={label}
        onPress={handlePress}
        placeholder={placeholder}
        showChevron={!readOnly}
        value={shownDate && dayjs(shownDate).format(DATE_TIME_FORMATS.DATE_SLASH)}
        valueDisabled={readOnly}
      />
      <DateTimePicker
        date={picked}
        maximumDate={new Date()}
        onCancel={handleCancel}
        onConfirm={handleConfirm}
        visible={isPicking}
      />
    </>
  );
}
