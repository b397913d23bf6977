import { useSubmitState } from "@/components/form";
import { Button } from "@/components/ui";

type SubmitButtonProps = {
  children: string;
  /** Said while the form is submitted. Without it there is a spinner. */
  busyText?: string;
  /** The submit has ended, but not what it started. */
  isWaiting?: boolean;
};

/** Takes a press once the form around is filled in without an error. */
export function SubmitButton({ children, busyText, isWaiting = false }: SubmitButtonProps) {
  const { submit, isSubmitting, isValid, isDirty } = useSubmitState();
  const isBusy = isSubmitting || isWaiting;
  return (
    <Button
      disabled={!isValid || !isDirty || isBusy}
      fullWidth
      loading={isBusy && !busyText}
      onPress={submit}
    >
      {isBusy && busyText ? busyText : children}
    </Button>
  );
}
