import { boolean, type ISchema } from "yup";

type FlagVariant = { description: string; value: unknown };

export type FlagDefinition = {
  schema: ISchema<unknown>;
  /** Values to set up in the flag service: as a rule the off state comes first. The app takes no default from them. */
  variants: readonly FlagVariant[];
};

/** Its schema is built when somebody first asks for it: a start needs few of them. */
type Draft = Omit<FlagDefinition, "schema"> & { schema: () => ISchema<unknown> };

type Defined<Key, Flag extends Draft> = Readonly<
  Omit<Flag, "schema"> & { launchDarklyKey: Key; schema: ReturnType<Flag["schema"]> }
>;

/** Writes each flag's key into its definition. */
export function defineFlags<Drafts extends Record<string, Draft>>(drafts: Drafts) {
  return Object.fromEntries(
    Object.entries(drafts).map(([launchDarklyKey, draft]) => [
      launchDarklyKey,
      define(launchDarklyKey, draft),
    ]),
  ) as { [Key in keyof Drafts]: Defined<Key, Drafts[Key]> };
}

function define(launchDarklyKey: string, { schema, ...draft }: Draft) {
  let built: ISchema<unknown> | undefined;
  return Object.freeze({
    launchDarklyKey,
    ...draft,
    get schema() {
      built ??= schema();
      return built;
    },
  });
}

export const off = [{ description: "off", value: false }];
export const offAndOn = [...off, { description: "on", value: true }];

/** A flag that is on or off. */
export const toggle = (description: string, variants: FlagVariant[] = off) => ({
  schema: () => boolean().meta({ description }),
  variants,
});
