import {
  flow,
  getParent,
  getRunningActionContext,
  hasParent,
  type IAnyStateTreeNode,
  isAlive,
} from "mobx-state-tree";

type Steps<Result, Next> = Generator<PromiseLike<unknown>, Result, Next>;

type Run = {
  store: IAnyStateTreeNode;
  /** The name of the action that started it. */
  action: string | undefined;
  /** What `keepChange` was given since the run began, oldest first. */
  changes: (() => void)[];
  end(): void;
};

const runs = new Set<Run>();

/**
 * `flow` whose late answer can't fill an emptied store: `endFlows` ends it where it waits. Its `finally`, which mustn't
 * wait, is run at once, and its caller gets undefined. In a closed store it just stands still.
 */
export function storeFlow<Args extends unknown[], Result, Next>(
  store: IAnyStateTreeNode,
  generate: (...args: Args) => Steps<Result, Next>,
): (...args: Args) => Promise<Result | undefined> {
  return (...args) => start(store, generate(...args)).outcome;
}

/**
 * `storeFlow` of which only the newest run counts. It ends the one before, whose caller waits for the newest and gets
 * what that gives. With an argument that might be the answer to another question: such a load gives nothing, and whoever
 * waits for it reads the store.
 */
export function loadFlow<Args extends unknown[], Next>(
  store: IAnyStateTreeNode,
  generate: (...args: Args) => Steps<void, Next>,
): (...args: Args) => Promise<void>;
export function loadFlow<Result, Next>(
  store: IAnyStateTreeNode,
  generate: () => Steps<Result, Next>,
): () => Promise<Result | undefined>;
export function loadFlow<Args extends unknown[], Result, Next>(
  store: IAnyStateTreeNode,
  generate: (...args: Args) => Steps<Result, Next>,
): (...args: Args) => Promise<Result | undefined> {
  let newest: ReturnType<typeof start<Result, Next>> | undefined;
  return (...args) => {
    newest = start(store, generate(...args), newest);
    return newest.outcome;
  };
}

/**
 * `storeFlow` whose callers each hear what became of their own question, though only the newest run may write: after a
 * wait it asks `isNewest` first.
 */
export function askFlow<Args extends unknown[], Result, Next>(
  store: IAnyStateTreeNode,
  generate: (isNewest: () => boolean, ...args: Args) => Steps<Result, Next>,
): (...args: Args) => Promise<Result | undefined> {
  let asked = 0;
  return storeFlow(store, (...args) => {
    const number = ++asked;
    return generate(() => number === asked, ...args);
  });
}

/**
 * Ends what runs in the store and in its parts. A sign-out does this to every store that has a `clearSessionData`. A store
 * that is emptied in another way calls it itself, and first: a `finally` may still write.
 */
export function endFlows(store: IAnyStateTreeNode): void {
  for (const run of runs) if (isWithin(run.store, store)) run.end();
}

/** Whether this action of the store still runs, so that whoever wants its news needn't ask again. */
export function isRunning<Store extends IAnyStateTreeNode>(
  store: Store,
  action: keyof Store & string,
): boolean {
  return [...runs].some((run) => run.store === store && run.action === action);
}

/**
 * Makes a change that the answers on their way to this store may not know of: it is made now, and again over each of
 * them. So making it twice has to come to the same as making it once.
 */
export function keepChange(store: IAnyStateTreeNode, change: () => void): void {
  change();
  for (const run of runs) if (run.store === store) run.changes.push(change);
}

/** Ends the `older` run first, whose `finally` puts back what this one is about to turn on. */
function start<Result, Next>(
  store: IAnyStateTreeNode,
  steps: Steps<Result | undefined, Next>,
  older?: { end(successor: Promise<Result | undefined>): void },
) {
  let resolve: (outcome: Result | undefined | Promise<Result | undefined>) => void;
  let reject: (error: unknown) => void;
  const outcome = new Promise<Result | undefined>((...settlers) => {
    [resolve, reject] = settlers;
  });
  let isWaiting = false;

  function end(successor?: Promise<Result | undefined>): void {
    if (!runs.delete(run)) return;
    resolve(successor);
    // One that is ended by its own step can't be closed before that is over.
    if (isWaiting) steps.return(undefined);
  }

  const run: Run = { store, action: getRunningActionContext()?.name, changes: [], end };
  older?.end(outcome);
  runs.add(run);
  flow(function* () {
    try {
      let resume = () => steps.next();
      for (;;) {
        isWaiting = false;
        const step = resume();
        if (!runs.has(run)) {
          steps.return(undefined);
          return;
        }
        // In the same action as the answer, so that nobody sees the store without them.
        for (const change of run.changes) change();
        if (step.done) {
          resolve(step.value);
          return;
        }
        isWaiting = true;
        try {
          const answer = yield step.value;
          resume = () => steps.next(answer);
        } catch (error) {
          resume = () => steps.throw(error);
        }
        if (!runs.has(run) || !isAlive(store)) return;
      }
    } catch (error) {
      reject(error);
    } finally {
      runs.delete(run);
    }
  })();
  return { outcome, end };
}

function isWithin(node: IAnyStateTreeNode, store: IAnyStateTreeNode): boolean {
  return node === store || (hasParent(node) && isWithin(getParent(node), store));
}
