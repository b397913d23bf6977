type OnOk<Value, Next> = (value: Value | undefined, result: Result<Value>) => Next | Result<Next>;
/** A text is the reason of a new failure; without an answer the failure stays as it is. */
type OnFail<Value> = (reason: string, result: Result<Value>) => string | Result<Value> | undefined;

/** The outcome of something that may be refused for a reason that the guest has to see. */
export class Result<Value = void> {
  private constructor(
    readonly value?: Value,
    /** Short, for code and logs. A success has none. */
    readonly reason?: string,
    readonly title?: string,
    readonly detail?: string,
  ) {}

  static ok<Value = void>(value?: Value): Result<Value> {
    return new Result(value);
  }

  static fail(reason: string, { title, detail }: { title?: string; detail?: string } = {}): Result<never> {
    // It would pass for a success. Something thrown that is no error has no message, for example.
    if (reason === undefined) throw new Error("Cannot create a failed Result without a reason!");
    return new Result<never>(undefined, reason, title, detail);
  }

  get isOk(): boolean {
    return this.reason === undefined;
  }

  clone(): Result<Value> {
    return new Result(this.value, this.reason, this.title, this.detail);
  }

  /** Goes on with what the callback for the outcome returns. A failure without a callback keeps only its reason. */
  chain<Next = Value>(onOk?: OnOk<Value, Next>, onFail?: OnFail<Value>): Result<Value | Next> {
    if (this.reason === undefined) {
      const next = onOk ? onOk(this.value, this) : this.value;
      return next instanceof Result ? next : Result.ok(next);
    }
    const next = onFail ? onFail(this.reason, this) : this.reason;
    if (next === undefined) return this.clone();
    return next instanceof Result ? next : Result.fail(next);
  }

  whenOk<Next>(onOk: OnOk<Value, Next>): Result<Value | Next> {
    return this.chain(onOk);
  }

  whenFail(onFail: OnFail<Value>): Result<Value> {
    return this.chain(undefined, onFail);
  }

  unwrap(): Value | undefined {
    if (this.reason !== undefined) throw new Error(this.reason);
    return this.value;
  }

  /** For `AlertsStore.add`. */
  toAlert(): { title: string; body: string } {
    return { title: this.title ?? "", body: this.detail ?? "" };
  }
}
