/** How the pool refuses; the app's identity client hands the name on. */
export class Refusal extends Error {
  constructor(
    readonly name: string,
    message: string,
  ) {
    super(message);
  }
}
