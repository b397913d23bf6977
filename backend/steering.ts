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
  /** The connection breaks before anything was done. */
  unreachable?: true;
};

export type Call = {
  /** The operation's name in the document and its first field, or the identity pool's name for it. */
  names: string[];
  variables: Record<string, unknown>;
};

export type Steering = {
  /** Decides the next call of an operation; each call of this function decides one more. */
  answerNext(operation: string, answer: Answer): void;
  /** The variables of each call of an operation so far, oldest first. */
  received(operation: string): Record<string, unknown>[];
};

export function createSteering() {
  let answers: { operation: string; answer: Answer }[] = [];
  let calls: Call[] = [];

  return {
    answerNext(operation: string, answer: Answer): void {
      answers.push({ operation, answer });
    },

    received(operation: string): Record<string, unknown>[] {
      return calls.filter(({ names }) => names.includes(operation)).map(({ variables }) => variables);
    },

    /** Answers a call as a test prepared it, otherwise as the server does. */
    async steer(call: Call, carryOut: () => Promise<Response>): Promise<Response> {
      calls.push(call);
      const prepared = answers.find(({ operation }) => call.names.includes(operation));
      if (!prepared) return carryOut();
      answers = answers.filter((other) => other !== prepared);

      const { data, errors, status, body, delay, never, unreachable } = prepared.answer;
      if (unreachable) return Response.error();
      const isReplaced = data || errors || status || body;
      const response = isReplaced
        ? new Response(body ?? JSON.stringify({ data: data ?? null, errors }), { status })
        : await carryOut();
      if (delay) await wait(delay, undefined, { ref: false });
      if (never) await new Promise(() => {});
      return response;
    },

    forget(): void {
      answers = [];
      calls = [];
    },
  };
}
