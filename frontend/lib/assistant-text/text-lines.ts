const isBlank = (character: string | undefined) => character === ' ' || character === '\t'

function endOfWords(line: string) {
  let end = line.length
  while (isBlank(line[end - 1])) end--
  return end
}

function startOfWords(line: string) {
  let start = 0
  while (isBlank(line[start])) start++
  return start
}

const eachLine = (text: string, change: (line: string) => string) => text.split('\n').map(change).join('\n')

/** Removes blanks at the ends of lines. A pattern would try each blank of a long run anew. */
export const trimLineEnds = (text: string) => eachLine(text, (line) => line.slice(0, endOfWords(line)))

/** Removes blanks around each line. */
export const trimLines = (text: string) =>
  eachLine(text, (line) => line.slice(startOfWords(line), endOfWords(line)))

/** Leaves one empty line where there are several. */
export const joinEmptyLines = (text: string) => text.replace(/\n{3,}/g, '\n\n')
