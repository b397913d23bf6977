import { type Instance, type SnapshotIn, types } from "mobx-state-tree";
import { v4 as uuid } from "uuid";

type Variables = Readonly<Record<string, unknown>>;

/** One thing that keeps the cart from being ordered. */
export const ValidationError = types
  .model("ValidationError", {
    message: "",
    id: types.optional(types.string, () => uuid()),
    /** "/orderItems" for a problem with a line. */
    path: "",
    /** What the template may name. */
    extensions: types.optional(types.frozen<Variables>(), {}),
    template: "",
    /** Time may mend it, not only a change of the order. */
    mayPass: false,
  })
  .views((self) => ({
    /** What the guest reads. It can't be `toString`: the state library keeps that for itself. */
    get text(): string {
      return template({ message: self.template, variables: self.extensions });
    },
  }));

export interface ValidationError extends Instance<typeof ValidationError> {}

export interface ValidationErrorSnapshot extends SnapshotIn<typeof ValidationError> {}

/** Fills in each `${name}` that has a value, and leaves the others. */
export function template({ message, variables = {} }: { message: string; variables?: Variables }): string {
  return Object.entries(variables).reduce(
    (text, [name, value]) => text.replaceAll(`\${${name}}`, () => String(value)),
    message,
  );
}
