const isBlank = (character: string | undefined) => character === ' ' || character === '\t'

function endOfWords(line: string) {
  let end = line.length
  while (isBlank(line[end - 1])) end--
  return end
}

/**
 * Removes blanks at the ends of lines. Those before them stay: they tell what belongs to an item of a list. A pattern
 * would try each blank of a long run anew.
 */
export const trimLineEnds = (text: string) =>
  text
    .split('\n')
    .map((line) => line.slice(0, endOfWords(line)))
    .join('\n')

/** Leaves one empty line where there are several. */
export const joinEmptyLines = (text: string) => text.replace(/\n{3,}/g, '\n\n')
