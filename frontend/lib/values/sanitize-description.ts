/** A description on one line for a prompt, without bullets, numbers, marks and the headers of panels. */
export function sanitizeDescription(description: string | null | undefined): string {
  return (description ?? '')
    .split(/\r?\n/)
    .map(plainLine)
    .filter((line) => !/^([*#_-]*|panel\s+\d.*)$/i.test(line))
    .join(' ')
    .replace(/\s{2,}/g, ' ')
    .trim()
}

function plainLine(line: string): string {
  return (
    line
      .trim()
      // An asterisk before a word begins a bold one.
      .replace(/^([-•]+|\*+\s)\s*/, '')
      .replace(/^\d+[).-]+\s+/, '')
      .replace(/^\*{1,2}([^*]+)\*{1,2}$/, '$1')
      .trim()
      .replace(/^_{1,2}(.*?)_{1,2}$/, '$1')
      .trim()
      .replace(/^#+\s*/, '')
      .replace(/^\(([^)]+)\)\s*:?\s*/, '$1: ')
      .trim()
  )
}
