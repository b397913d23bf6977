import { type Schema, ValidationError } from "yup";

/** The first broken rule's message of each field, by its path: "email", "restaurant.id". */
export function getFieldErrors(
  schema: Schema,
  values: unknown,
  context?: object,
): Partial<Record<string, string>> {
  try {
    schema.validateSync(values, { abortEarly: false, context });
    return {};
  } catch (error) {
    if (!ValidationError.isError(error)) throw error;
    const messages: Partial<Record<string, string>> = {};
    for (const { path = "", message } of error.inner) messages[path] ??= message;
    return messages;
  }
}
