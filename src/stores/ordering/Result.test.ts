import { Result } from "./Result";

const refusal = Result.fail("full", { title: "No table", detail: "Try again at eight" });

test("a failure has a reason, even an empty one", () => {
  expect(Result.ok()).toMatchObject({ isOk: true, value: undefined });
  expect(Result.ok(7)).toMatchObject({ isOk: true, value: 7 });
  expect(Result.fail("").isOk).toBe(false);
  const { message } = {} as Error;
  expect(() => Result.fail(message)).toThrow("Cannot create a failed Result without a reason!");
});

test("unwrapping gives the value or throws the reason", () => {
  expect(Result.ok(7).unwrap()).toBe(7);
  expect(Result.ok().unwrap()).toBeUndefined();
  expect(() => refusal.unwrap()).toThrow(new Error("full"));
});

describe("a success goes on with", () => {
  test.each([
    { what: "what its callback returns", next: 8, result: Result.ok(8) },
    { what: "nothing, if that is what it returns", next: undefined, result: Result.ok() },
    { what: "the result it returns", next: refusal, result: refusal },
  ])("$what", ({ next, result }) => {
    expect(Result.ok(7).whenOk(() => next)).toEqual(result);
  });

  test("its value, when only a failure would have a callback", () => {
    const onFail = jest.fn();
    expect(Result.ok(7).whenFail(onFail)).toEqual(Result.ok(7));
    expect(onFail).not.toHaveBeenCalled();
  });
});

describe("a failure goes on with", () => {
  test("all it had, when its callback returns nothing", () => {
    const alerts: object[] = [];
    const result = refusal.whenFail((_, result) => {
      alerts.push(result.toAlert());
    });
    expect(alerts).toEqual([{ title: "No table", body: "Try again at eight" }]);
    expect(result).toEqual(refusal);
    expect(result).not.toBe(refusal);
  });

  test.each([
    { what: "a text as its new reason", next: "closed", result: Result.fail("closed") },
    {
      what: "the result that is returned",
      next: Result.fail("x", { title: "Y" }),
      result: Result.fail("x", { title: "Y" }),
    },
  ])("$what", ({ next, result }) => {
    expect(refusal.whenFail(() => next)).toEqual(result);
  });

  test("just its reason, when only a success would have a callback", () => {
    expect(refusal.whenOk(() => 8)).toEqual(Result.fail("full"));
  });
});
