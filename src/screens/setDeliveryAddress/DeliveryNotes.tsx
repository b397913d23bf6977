/*
 * Takes the optional delivery instructions, at most 200 characters, and leaves their storage to
 * the caller.
 */
import { TextArea } from "@/components/ui";

export function DeliveryNotes({
  value = "",
  onChange,
}: {
  /**
   * The empty default keeps the area controlled before anything is typed.
   */
  value?: string;
  onChange: (notes: string) => void;
}) {
  return (
    <TextArea
      blurOnSubmit
      maxLength={200}
      onChangeText={onChange}
      placeholder="Add instructions to help with delivery (optional)"
      returnKeyType="done"
      value={value}
    />
  );
}
