import { boolean, type ISchema } from "yup";

type FlagVariant = { description: string; value: unknown };

export type FlagDefinition = {
  schema: ISchema<unknown>;
  /** Values to set up in the flag service: as a rule the off state comes first. The app takes no default from them. */
  variants: readonly FlagVariant[];
};

/** Writes each flag's key into its definition. */
export function defineFlags<Definitions extends Record<string, FlagDefinition>>(definitions: Definitions) {
  return Object.fromEntries(
    Object.entries(definitions).map(([launchDarklyKey, definition]) => [
      launchDarklyKey,
      Object.freeze({ launchDarklyKey, ...definition }),
    ]),
  ) as { [Key in keyof Definitions]: Readonly<Definitions[Key] & { launchDarklyKey: Key }> };
}

export const off = [{ description: "off", value: false }];
export const offAndOn = [...off, { description: "on", value: true }];

/** A flag that is on or off. */
export const toggle = (description: string, variants: FlagVariant[] = off) => ({
  schema: boolean().meta({ description }),
  variants,
});
