import { type RefObject, useRef, useState } from "react";
import type { TextInput, TextInputProps } from "react-native";
import { onlyDigits } from "@/formatters";

type BoundInput = { ref: RefObject<TextInput | null>; value: string; onChangeText(text: string): void };

export type DigitFormat = {
  /** Writes the digits with their separators. */
  group: (digits: string) => string;
  /** Gives the digits of a text that may be written in another way. They are all its digits by default. */
  read?: (text: string) => string;
};

/**
 * Lets a field write its digits in groups and still be corrected anywhere: the caret stays with its digit, where a
 * rewritten text would send it to the end. Without a format the input stays as it is.
 *
 * Android drops a rewrite when another key came first, so the field may hold other separators than `value`. The caret
 * is therefore known by the digits after it, which neither a key nor a rewrite changes.
 */
export function useGroupedDigits<Input extends BoundInput>(
  input: Input,
  format: DigitFormat | undefined,
  maxLength = Number.POSITIVE_INFINITY,
): Input & Pick<TextInputProps, "onSelectionChange" | "selection"> {
  const caret = useRef({ offset: 0, digitsAfter: 0 });
  /** A phone reports a key's text first and its caret next: that caret stands in this text. */
  const justTyped = useRef<string>(undefined);
  // Held only until the input reports it: else the customer couldn't move the caret.
  const [selection, setSelection] = useState<{ start: number; end: number }>();
  if (!format) return input;
  const { group, read = onlyDigits } = format;

  return {
    ...input,
    selection,
    onSelectionChange({ nativeEvent }) {
      const offset = nativeEvent.selection.end;
      caret.current = { offset, digitsAfter: countDigitsAfter(justTyped.current ?? input.value, offset) };
      justTyped.current = undefined;
      setSelection(undefined);
    },
    onChangeText(typed: string) {
      // Only a browser knows the new caret already.
      const { selectionEnd }: { selectionEnd?: number } = Object(input.ref.current);
      const isPhone = selectionEnd === undefined;
      justTyped.current = isPhone ? typed : undefined;

      // Whoever deletes is correcting, and what is left isn't meant as it stands.
      const digits = isShortened(typed, input.value) ? onlyDigits(typed) : read(typed);
      const digitsAfter = isPhone ? caret.current.digitsAfter : countDigitsAfter(typed, selectionEnd);
      let head = digits.slice(0, Math.max(0, digits.length - digitsAfter));
      let tail = digits.slice(head.length);
      // A deleted separator would come straight back: the digit beyond it goes instead.
      if (lacksOneSeparator(typed, input.value)) {
        if (isPhone || selectionEnd < caret.current.offset) head = head.slice(0, -1);
        else tail = tail.slice(1);
      }

      // Once the field is full, the digits that stood there stay.
      while (head && group(head + tail).length > maxLength) head = head.slice(0, -1);

      const text = group(head + tail);
      const offset = Math.min(group(head).length, text.length);
      caret.current = { offset, digitsAfter: countDigitsAfter(text, offset) };
      setSelection({ start: offset, end: offset });
      input.onChangeText(text);
    },
  };
}

function countDigitsAfter(text: string, offset: number): number {
  return onlyDigits(text.slice(offset)).length;
}

/** Whether the text is what stood there `before` without a piece of it. */
function isShortened(typed: string, before: string): boolean {
  if (typed.length >= before.length) return false;
  let start = 0;
  while (start < typed.length && typed[start] === before[start]) start++;
  return before.endsWith(typed.slice(start));
}

function lacksOneSeparator(typed: string, before: string): boolean {
  return [...before.matchAll(/\D/g)].some(
    ({ index }) => typed === before.slice(0, index) + before.slice(index + 1),
  );
}
