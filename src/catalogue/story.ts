import type { ComponentType, ReactNode } from "react";

export { action } from "./actionLog";

export type Args = Record<string, unknown>;

/** Draws the story inside something. What it passes as `args` takes the place of the story's arguments. */
export type Decorator = (Story: ComponentType<{ args?: Args }>, context: { args: Args }) => ReactNode;

export type Control =
  | "text"
  | "boolean"
  | "select"
  | "number"
  | "object"
  | { type: "number"; min?: number; max?: number; step?: number }
  | false;

/** How the catalogue offers one argument. Texts, numbers and switches that none describes get a control too. */
export type ArgType = {
  control?: Control;
  /** What a "select" offers. */
  options?: readonly unknown[];
  description?: string;
  /** The argument is a handler that records under this name, unless the variant names the argument itself. */
  action?: string;
};

export type StoryParameters = {
  /** The story starts under the status bar. */
  noSafeArea?: boolean;
  layout?: "padded" | "fullscreen";
  /** A design note. */
  notes?: string;
};

/** The default export of a `.stories.tsx` file: one entry of the catalogue. */
export type Meta<Props = Args> = {
  /** Its place in the tree: "UI/Button". */
  title: string;
  component: ComponentType<Props>;
  argTypes?: Record<string, ArgType>;
  /** The first one sits closest to the story. */
  decorators?: Decorator[];
  parameters?: StoryParameters;
};

/** Every other export of such a file: one variant. */
export type Story<Props = Args> = {
  /** In place of the label made from the export's name. */
  name?: string;
  args?: Partial<Props>;
  /** In place of the component. It may use hooks. One that takes no arguments has no controls. */
  render?: (args: Props) => ReactNode;
  decorators?: Decorator[];
  parameters?: StoryParameters;
};
