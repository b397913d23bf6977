import { useField } from "@/components/form";

/** A field of the quiz. Nothing is typed there, so to choose is also to leave the field. */
export function useAnswer<Value>(name: "group.adults" | "group.kids" | "mealType" | "basting") {
  const { value, error, setValue, touch } = useField<Value>(name);

  function choose(answer: Value): void {
    setValue(answer);
    touch();
  }

  return { value, error, choose };
}
