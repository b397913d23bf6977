export { Form } from "./Form";
export { FormAlert } from "./FormAlert";
export { FormScrollView } from "./FormScrollView";
export { useField } from "./useField";
export { type DigitFormat, useGroupedDigits } from "./useGroupedDigits";
export { useSchemaForm } from "./useSchemaForm";
export { useSubmitState } from "./useSubmitState";
export { type TextFieldOptions, useTextField } from "./useTextField";
