/*
 * Draws a variant inside its wrappers and feeds it args through a context. The wrapped component
 * is built once per variant, while args change freely around it. Each wrapper can pass other args
 * inwards by providing the context anew.
 */
import { type ComponentType, createContext, createElement, useContext, useMemo } from "react";
import { action } from "./actionLog";
import type { Variant } from "./collectStories";
import { decorators } from "./decorators";
import type { Args, Decorator } from "./story";

const ArgsContext = createContext<Args>({});

type StoryViewProps = {
  variant: Variant;
  /** What the controls have changed. */
  edits?: Args;
};

/** A variant inside all its wrappers. An edit reaches it without taking its state away. */
export function StoryView({ variant, edits }: StoryViewProps) {
  // Must not depend on the edits: a new component type would make React remount the story and lose
  // its state.
  const Wrapped = useMemo(() => wrap(variant), [variant]);
  const ownArgs = useMemo(() => gatherArgs(variant), [variant]);
  const args = useMemo(() => ({ ...ownArgs, ...edits }), [ownArgs, edits]);
  return (
    <ArgsContext value={args}>
      <Wrapped />
    </ArgsContext>
  );
}

function gatherArgs({ meta, story }: Variant): Args {
  const handlers = Object.entries(meta.argTypes ?? {}).flatMap(([name, argType]) =>
    argType.action ? [[name, action(argType.action)]] : [],
  );
  // The story's own args come last, so they win over a recording handler of the same name.
  return { ...Object.fromEntries(handlers), ...story.args };
}

function wrap({ meta, story }: Variant): ComponentType {
  function Drawn() {
    const args = useContext(ArgsContext);
    return story.render ? story.render(args) : createElement(meta.component, args);
  }
  // Each step wraps the result so far, so the first decorator ends up innermost and the shared
  // ones outermost.
  return [...(story.decorators ?? []), ...(meta.decorators ?? []), ...decorators].reduce(decorate, Drawn);
}

function decorate(Inner: ComponentType, decorator: Decorator): ComponentType {
  // Given args replace the outer ones as a whole; they are not merged.
  function Story({ args }: { args?: Args }) {
    const givenArgs = useContext(ArgsContext);
    return (
      <ArgsContext value={args ?? givenArgs}>
        <Inner />
      </ArgsContext>
    );
  }
  return function Decorated() {
    return decorator(Story, { args: useContext(ArgsContext) });
  };
}
