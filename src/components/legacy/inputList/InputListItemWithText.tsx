/*
 * Passes a text to InputListItem as its child, pushed right by an auto margin; an empty text draws
 * nothing.
 */
import { Body } from "../typography";
import { InputListItem, type InputListItemProps } from "./InputListItem";

export function InputListItemWithText({ text, ...row }: InputListItemProps & { text: string }) {
  return (
    <InputListItem {...row}>
      {!!text && (
        <Body ml="auto" variant={5}>
          {text}
        </Body>
      )}
    </InputListItem>
  );
}
