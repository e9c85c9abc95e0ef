const length = 9;

/** Nine random letters and digits, for elements that need an id of their own. */
export function uniqueId(): string {
  // A random fraction can end early.
  return Math.random()
    .toString(36)
    .slice(2, 2 + length)
    .padEnd(length, '0');
}
