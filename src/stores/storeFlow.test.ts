import { autorun, reaction } from "mobx";
import { destroy, toGenerator, types } from "mobx-state-tree";
import { askFlow, endFlows, isRunning, keepChange, loadFlow, storeFlow } from "./storeFlow";

const List = types.model({ names: types.frozen<string[]>([]), loading: false }).actions((self) => {
  function* take(answer: Promise<string[]>) {
    self.loading = true;
    try {
      self.names = yield* toGenerator(answer);
      return self.names;
    } finally {
      self.loading = false;
    }
  }
  return {
    load: loadFlow(self, function* (answer: Promise<string[]>) {
      yield* take(answer);
    }),
    send: storeFlow(self, take),
    sendTwice: storeFlow(self, function* (answer: Promise<string[]>) {
      yield* take(answer);
      endFlows(self);
      self.names = [];
      yield* take(answer);
    }),
    ask: askFlow(self, function* (isNewest, answer: Promise<string[]>) {
      const names = yield* toGenerator(answer);
      if (isNewest()) self.names = names;
      return names;
    }),
    add(name: string): void {
      keepChange(self, () => {
        self.names = [...new Set([...self.names, name])];
      });
    },
  };
});

/** `arrive` ends when whoever waits for the answer has had their turn. */
function anAnswer(content: string[] | Error) {
  let give = () => {};
  const promise = new Promise<string[]>((resolve, reject) => {
    give = () => (content instanceof Error ? reject(content) : resolve(content));
  });
  const arrive = () => {
    give();
    return new Promise(setImmediate);
  };
  return { promise, arrive };
}

test.each([
  { older: ["old"], comes: "first" },
  { older: ["old"], comes: "last" },
  { older: new Error("Down"), comes: "first" },
])("only the newest load counts when $older comes $comes, and both callers wait for it", async (row) => {
  const list = List.create();
  const [older, newer] = [anAnswer(row.older), anAnswer(["new"])];
  const seen: boolean[] = [];
  reaction(
    () => list.loading,
    (isLoading) => seen.push(isLoading),
  );
  const loads = Promise.all([older, newer].map(({ promise }) => list.load(promise).then(() => list.names)));
  expect(list.loading).toBe(true);
  for (const answer of row.comes === "first" ? [older, newer] : [newer, older]) await answer.arrive();

  expect(await loads).toEqual([["new"], ["new"]]);
  expect(list.names).toEqual(["new"]);
  expect(seen).toEqual([true, false]);
});

test.each(["first", "last"])(
  "each question gets its answer, and only the newest's is kept when the old comes %s",
  async (comes) => {
    const list = List.create();
    const [older, newer] = [anAnswer(["old"]), anAnswer(["new"])];
    const answers = Promise.all([list.ask(older.promise), list.ask(newer.promise)]);
    for (const answer of comes === "first" ? [older, newer] : [newer, older]) await answer.arrive();

    expect(await answers).toEqual([["old"], ["new"]]);
    expect(list.names).toEqual(["new"]);
  },
);

test("each run of a store flow counts, and its failure reaches its caller", async () => {
  const list = List.create();
  const outcomes = await Promise.allSettled([
    list.send(Promise.resolve(["first"])),
    list.send(Promise.reject("Down")),
  ]);
  expect(outcomes).toMatchObject([{ value: ["first"] }, { reason: "Down" }]);
});

test("ending a store's flows ends those of its parts at once, and not its neighbour's", async () => {
  const Side = types.model({ list: List }).actions((self) => ({ end: () => endFlows(self) }));
  const shelf = types.model({ left: Side, right: List });
  const { left, right } = shelf.create({ left: { list: {} }, right: {} });
  const answer = anAnswer(["late"]);
  const ended = Promise.all([left.list.load(answer.promise), left.list.send(answer.promise)]);
  right.load(answer.promise);

  left.end();
  expect([left.list.loading, right.loading]).toEqual([false, true]);
  expect(await ended).toEqual([undefined, undefined]);
  await answer.arrive();
  expect(left.list.names).toEqual([]);
  expect(right.names).toEqual(["late"]);
});

test("a flow that empties its own store ends at its next wait", async () => {
  const list = List.create();
  await list.sendTwice(Promise.resolve(["late"]));
  expect(list).toMatchObject({ names: [], loading: false });
});

test("a store tells which of its actions still runs", async () => {
  const list = List.create();
  const answer = anAnswer(["loaded"]);
  list.load(answer.promise);
  expect([isRunning(list, "load"), isRunning(list, "send")]).toEqual([true, false]);
  await answer.arrive();
  expect(isRunning(list, "load")).toBe(false);
});

test("in a closed store neither the load nor its caller goes on", async () => {
  const list = List.create();
  const answer = anAnswer(["late"]);
  const goOn = jest.fn();
  list.load(answer.promise).then(goOn, goOn);
  destroy(list);
  await answer.arrive();
  expect(goOn).not.toHaveBeenCalled();
});

test("a change outlasts the load that was under way, without a flicker, but not the next one", async () => {
  const list = List.create();
  const answer = anAnswer(["loaded"]);
  list.load(answer.promise);
  list.add("added");
  const seen: string[][] = [];
  autorun(() => seen.push(list.names));

  await answer.arrive();
  await list.load(Promise.resolve(["next"]));
  expect(seen).toEqual([["added"], ["loaded", "added"], ["next"]]);
});
