/** What the Studio puts before the words that a person typed. */
const contextBefore = /^[^]*\nUser intent:\n/

const longest = 48

/** The name of a generated file: the first words of what was asked for, and the file's ending. */
export function resultName(prompt: string, url: string): string {
  const ending = url.slice(url.lastIndexOf('.'))
  const [line = ''] = prompt
    .replace(contextBefore, '')
    .trim()
    .split(/[\n.!?]/, 1)
  const words = line.replace(/\s+/g, ' ').trim()
  const name = words.length > longest ? words.slice(0, longest).replace(/\s\S*$/, '') : words
  return (name || 'Generated') + ending
}
