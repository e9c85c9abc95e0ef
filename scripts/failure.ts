/** Ends a command with one sentence that tells what to do, and no stack. */
export class Failure extends Error {
  constructor(readonly sentence: string) {
    super(sentence);
  }
}
