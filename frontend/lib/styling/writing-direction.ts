/** Arabic and Hebrew begin on the right: there stand the signs that open a sentence, and on the left those that end it. */
const fromTheRight = /^\P{L}*[\p{sc=Arab}\p{sc=Hebr}]/u

/**
 * A line of such a paragraph between invisible marks, which tell whatever draws it. Lines in other letters beside it stay
 * as they are.
 */
export const withDirection = (line: string, paragraph = line) =>
  fromTheRight.test(paragraph) ? `\u2067${line}\u2069` : line
