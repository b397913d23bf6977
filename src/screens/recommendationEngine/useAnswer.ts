import { useField, useSubmitState } from "@/components/form";

/** A field of the quiz. Nothing is typed there, so to choose is also to leave the field. It stays as it is during a request. */
export function useAnswer<Value>(name: "group.adults" | "group.kids" | "mealType" | "basting") {
  const { value, error, setValue, touch } = useField<Value>(name);
  const { isSubmitting } = useSubmitState();

  function choose(answer: Value): void {
    if (isSubmitting) return;
    setValue(answer);
    touch();
  }

  return { value, error, choose };
}
