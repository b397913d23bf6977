import { type RefObject, useRef, useState } from "react";
import type { TextInput, TextInputProps } from "react-native";
import { onlyDigits } from "@/formatters";

type BoundInput = { ref: RefObject<TextInput | null>; value: string; onChangeText(text: string): void };

/** A field's text, and where in it the caret stands. */
type Typing = { text: string; caret: number };

/**
 * Lets a field write its digits in groups and still be corrected anywhere: the caret stays with its digit, where a
 * rewritten text would send it to the end. Without `group` the input stays as it is.
 */
export function useGroupedDigits<Input extends BoundInput>(
  input: Input,
  group: ((digits: string) => string) | undefined,
): Input & Pick<TextInputProps, "onSelectionChange" | "selection"> {
  const lastCaret = useRef<number>(undefined);
  // Held only until the input reports it: else the customer couldn't move the caret.
  const [selection, setSelection] = useState<{ start: number; end: number }>();
  if (!group) return input;

  return {
    ...input,
    selection,
    onSelectionChange({ nativeEvent }) {
      lastCaret.current = nativeEvent.selection.end;
      setSelection(undefined);
    },
    onChangeText(typed: string) {
      const before = { text: input.value, caret: lastCaret.current ?? input.value.length };
      // A browser knows the new caret already. A phone reports it later, but leaves what follows it as it was.
      const {
        selectionEnd = Math.max(0, before.caret + typed.length - before.text.length),
      }: { selectionEnd?: number } = Object(input.ref.current);
      const { text, caret } = regroup(before, { text: typed, caret: selectionEnd }, group);
      lastCaret.current = caret;
      setSelection({ start: caret, end: caret });
      input.onChangeText(text);
    },
  };
}

function regroup(before: Typing, typed: Typing, group: (digits: string) => string): Typing {
  let head = onlyDigits(typed.text.slice(0, typed.caret));
  let tail = onlyDigits(typed.text.slice(typed.caret));
  // A deleted separator would come straight back: the digit beyond it goes instead.
  if (typed.text.length < before.text.length && head + tail === onlyDigits(before.text)) {
    if (typed.caret < before.caret) head = head.slice(0, -1);
    else tail = tail.slice(1);
  }
  const text = group(head + tail);
  return { text, caret: Math.min(group(head).length, text.length) };
}
