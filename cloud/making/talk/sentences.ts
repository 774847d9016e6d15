/** The sentences of a text that a person wrote, without headings and marks of markdown. */
export function sentencesOf(markdown: unknown): string[] {
  if (typeof markdown !== 'string') return []
  return markdown
    .replace(/```[\s\S]*?```/g, '')
    .replace(/!\[[^\]]*\]\([^)]*\)/g, '')
    .replace(/\[([^\]]+)\]\([^)]*\)/g, '$1')
    .split('\n')
    .filter((line) => !/^\s*(#{1,6}\s|\||-{3,}|={3,})/.test(line))
    .map((line) =>
      line
        .replace(/^[\s>]*(?:[-*+]|\d+[.)])?\s+/, '')
        .replace(/[*_`~]+/g, '')
        .trim(),
    )
    .flatMap((line) => line.split(/(?<=[.!?…]["”’)]?)\s+|(?<=[。！？])/))
    .filter(Boolean)
    .map((sentence) => (/[\p{L}\p{N}]$/u.test(sentence) ? `${sentence}.` : sentence))
}
