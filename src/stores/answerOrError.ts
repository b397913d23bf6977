export type AnswerOrError<Data> = { data: Data } | { error: unknown };

/** For a question to the server that never rejects. */
export function answerOrError<Data>(answer: Promise<Data>): Promise<AnswerOrError<Data>> {
  return answer.then(
    (data) => ({ data }),
    (error) => ({ error }),
  );
}
