/** A title as plain words: models like to give headings, lists and emphasis. */
export function stripMarkdownTitle(title: string): string {
  return title
    .split('\n')
    .map((line) =>
      line
        .replace(/^ {0,3}#{1,6}\s*/, '')
        .replace(/^\s*[-*+]\s+/, '')
        .replaceAll(/\[([^\]]*)\]\([^)]*\)/g, '$1')
        .replaceAll(/\*{1,2}|`/g, '')
        .trim(),
    )
    .filter(Boolean)
    .join(' ')
}
