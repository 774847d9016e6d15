/**
 * Marks an English text that stands in a table and reaches the translator from there, so that the tests
 * can tell whether every language has it.
 */
// @__NO_SIDE_EFFECTS__
export function text(english: string): string {
  return english
}
