import { setTimeout as wait } from "node:timers/promises";

/** What the next call of an operation gets in place of the server's own answer, or what happens to that. */
export type Answer = {
  data?: Record<string, unknown>;
  errors?: { message: string; extensions?: Record<string, unknown> }[];
  /** An HTTP status and the page that comes with it. */
  status?: number;
  body?: string;
  /** Milliseconds before the answer goes out. */
  delay?: number;
  /** The server does what was asked, but its answer never arrives. */
  never?: true;
  /**
   * The server does what was asked, and then the connection breaks. Not for a browser test of an unanswered order:
   * Chromium would send it again by itself, so hold the answer instead.
   */
  cutOff?: true;
  /** The connection breaks before anything was done. */
  unreachable?: true;
};

/** An answer that waits for the test. */
export type HeldAnswer = {
  /** The call has arrived, and the server has done what it asked. */
  asked: Promise<void>;
  /** Lets the answer go out, as it was when the call arrived. */
  release(): void;
};

type Prepared = { operation: string; answer: Answer; hold?: () => Promise<void> };

export type Call = {
  /** The operation's name in the document and its first field, or the identity pool's or address search's name for it. */
  names: string[];
  variables: Record<string, unknown>;
};

export type Steering = {
  /** Decides the next call of an operation; each call of this function decides one more. */
  answerNext(operation: string, answer: Answer): void;
  /** The same, but the answer (the server's own, unless one is given) goes out only when it is released. */
  holdNext(operation: string, answer?: Answer): HeldAnswer;
  /** The variables of each call of an operation so far, oldest first. */
  received(operation: string): Record<string, unknown>[];
  /** From now on each answer waits. The function lets all go out that wait when it is called, and tells how many. */
  holdAll(): () => number;
};

export function createSteering() {
  let answers: Prepared[] = [];
  let calls: Call[] = [];
  /** How each waiting answer is let go, while `holdAll` is in force. */
  let waiting: (() => void)[] | undefined;

  return {
    answerNext(operation: string, answer: Answer): void {
      answers.push({ operation, answer });
    },

    holdNext(operation: string, answer: Answer = {}): HeldAnswer {
      const arrival = createSignal();
      const release = createSignal();
      const hold = () => {
        arrival.give();
        return release.given;
      };
      answers.push({ operation, answer, hold });
      return { asked: arrival.given, release: release.give };
    },

    received(operation: string): Record<string, unknown>[] {
      return calls.filter(({ names }) => names.includes(operation)).map(({ variables }) => variables);
    },

    /** Answers a call as a test prepared it, otherwise as the server does. */
    async steer(call: Call, carryOut: () => Promise<Response>): Promise<Response> {
      calls.push(call);
      if (waiting) await new Promise<void>((resolve) => waiting?.push(resolve));
      const prepared = answers.find(({ operation }) => call.names.includes(operation));
      if (!prepared) return carryOut();
      answers = answers.filter((other) => other !== prepared);

      const { data, errors, status, body, cutOff, delay, never, unreachable } = prepared.answer;
      let response = Response.error();
      if (data || errors || status || body) {
        response = new Response(body ?? JSON.stringify({ data: data ?? null, errors }), { status });
      } else if (!unreachable) {
        response = await carryOut();
      }
      await prepared.hold?.();
      if (delay) await wait(delay, undefined, { ref: false });
      if (never) await new Promise(() => {});
      return cutOff ? Response.error() : response;
    },

    holdAll(): () => number {
      waiting = [];
      return () => {
        const released = waiting ?? [];
        waiting = [];
        for (const release of released) release();
        return released.length;
      };
    },

    forget(): void {
      waiting = undefined;
      answers = [];
      calls = [];
    },
  };
}

function createSignal() {
  let give = () => {};
  const given = new Promise<void>((resolve) => {
    give = resolve;
  });
  return { give, given };
}
